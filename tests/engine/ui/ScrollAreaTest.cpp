/*
 * Drives a scroll area with fingers, wheel, code and a scroll bar, and checks its place and the
 * events it tells. The fixture gives a window of 1000 on a strip of 5000, so the place runs from 0
 * to 4000, and it collects "started" and "completed" in order. A drag gives up its first 24 units,
 * which is why a finger that goes 300 scrolls 276. A quick lift turns the drag into a flight, and
 * the pair of events spans both.
 */
#include <gmock/gmock.h>

#include "engine/ui/ScrollBar.h"
#include "tests/engine/ui/WithScrollArea.h"

namespace engine {

namespace {

using testing::ElementsAre;

using ScrollAreaTest = WithScrollArea;

TEST_F(ScrollAreaTest, RollsWithTheWheelUnlessAFingerHoldsIt) {
    const auto roll = [&](std::initializer_list<double> turns) {
        // The frame after each notch lets the area set off, so the next notch comes while it is
        // moving. Each is worth 240, and three must still add up to 720.
        for (const double notches : turns) ScrollArea::around(strip)->roll(notches), frame();
        for (int i = 0; i < 60; ++i) frame();
        return Point{area->scrollX(), area->scrollY()};
    };
    EXPECT_EQ(roll({1, 1, 1}), (Point{0, 720})) << "quick notches add up";
    // Four notches back would be 960, but the area is at 720 and stops at 0.
    EXPECT_EQ(roll({-2, -2}), (Point{0, 0}));
    press(500, 900);
    EXPECT_EQ(roll({1}), (Point{0, 0}));
    lift(500, 900);

    area->content()->addChild(picture(5000, 10));
    area->setScrolls(true, false);
    frame();
    EXPECT_EQ(roll({2}), (Point{480, 0})) << "sideways, where there is no way down";
    EXPECT_EQ(ScrollArea::around(root), nullptr);
}

TEST_F(ScrollAreaTest, FollowsTheFinger) {
    press(500, 900);
    move(500, 880);
    EXPECT_EQ(area->scrollY(), 0) << "a finger that taps is never quite still";
    move(500, 600);
    EXPECT_EQ(area->scrollY(), 276);
    // The finger also goes 400 sideways, which must not move content that is no wider than the
    // window.
    move(900, 500);
    EXPECT_EQ(area->scrollY(), 376);
    EXPECT_EQ(area->scrollX(), 0) << "it fits";
    EXPECT_EQ(strip->bounds(root).y, -376);
    // A finger that rests before it lifts has no speed left, so no flight follows.
    wait(0.2);
    lift(900, 500);
    wait(1);
    EXPECT_EQ(area->scrollY(), 376) << "it had come to rest";
    EXPECT_THAT(events, ElementsAre("started", "completed"));
}

TEST_F(ScrollAreaTest, FliesFarAndStopsUnderAFinger) {
    flick(400, 0.1);
    const double start = area->scrollY();
    wait(0.1);
    EXPECT_GT(area->scrollY(), start + 300);
    wait(0.4);
    press(500, 500);
    const double stop = area->scrollY();
    wait(0.2);
    lift(500, 500);
    wait(0.2);
    EXPECT_EQ(area->scrollY(), stop);
    EXPECT_THAT(events, ElementsAre("started", "completed"));

    area->setScrollY(0);
    flick(400, 0.1);
    wait(4);
    // The drag covers 400 - 24 = 376, and the finger's speed is 400 / 0.1 = 4000 a second.
    EXPECT_NEAR(area->scrollY(), 376 + 4000 * 0.5, 1) << "half a second's way at the finger's speed";
}

TEST_F(ScrollAreaTest, FeelsTheSameAtEveryFrameRate) {
    struct Look {
        double released, afterTenth, afterHalf, atLast;
    };
    const auto play = [&](double framesPerSecond, double start) {
        area->setScrollY(start);
        flick(400, 0.1, framesPerSecond);
        Look look{area->scrollY(), 0, 0, 0};
        wait(0.1, framesPerSecond);
        look.afterTenth = area->scrollY();
        wait(0.4, framesPerSecond);
        look.afterHalf = area->scrollY();
        wait(3, framesPerSecond);
        look.atLast = area->scrollY();
        return look;
    };
    // From 3000 the flick would end at 3000 + 2376 = 5376, beyond the end at 4000, so the way back
    // is compared as well.
    for (const double start : {0.0, 3000.0}) {  // on the way, and over the end
        const Look wanted = play(60, start);
        for (const double framesPerSecond : {30, 120}) {
            SCOPED_TRACE(framesPerSecond);
            const Look look = play(framesPerSecond, start);
            EXPECT_NEAR(look.released, wanted.released, 1);
            EXPECT_NEAR(look.afterTenth, wanted.afterTenth, 1);
            EXPECT_NEAR(look.afterHalf, wanted.afterHalf, 1);
            EXPECT_NEAR(look.atLast, wanted.atLast, 1);
        }
    }
}

TEST_F(ScrollAreaTest, TakesNoTouchFromItsChildren) {
    Image* button = area->content()->addChild(picture(300, 300, 0, 600));
    std::vector<double> ways;
    button->touched().addListener(always([&](Object*, const Touch& touch) {
        if (touch.phase == TouchPhase::ENDED) ways.push_back((touch.position - touch.start).length());
    }));
    press(100, 700);
    move(100, 620);
    lift(100, 620);
    EXPECT_EQ(area->scrollY(), 56);
    // The way of the touch is the full 80 units on the stage, though the button itself has moved
    // along by 56.
    EXPECT_THAT(ways, ElementsAre(80)) << "a small drag both scrolls and taps";
}

TEST_F(ScrollAreaTest, GoesWhereAButtonSendsItInTheSameTouch) {
    Image* button = area->content()->addChild(picture(300, 300, 0, 600));
    button->touched().addListener(always([&](Object*, const Touch& touch) {
        // This runs while the finger lifts, at the moment when the area would start its own
        // flight. The way asked for here must win.
        if (touch.phase == TouchPhase::ENDED) area->scrollTo(0, 2000, 0.5);
    }));
    press(100, 700);
    move(100, 620);
    lift(100, 620);
    wait(1);
    EXPECT_EQ(area->scrollY(), 2000);
}

TEST_F(ScrollAreaTest, StaysWithAFingerWhoseObjectHasGone) {
    Image* part = area->content()->addChild(picture(300, 300, 0, 600));
    press(100, 700);
    move(100, 600);
    // The touch began on this part. The area must go on following the finger without it: 700 - 400
    // - 24 = 276.
    area->content()->removeChild(part, Then::DISPOSE);
    frame();
    move(100, 400);
    EXPECT_EQ(area->scrollY(), 276);
}

TEST_F(ScrollAreaTest, FollowsTheFingerThatCameLast) {
    press(100, 900, 1);
    move(100, 800, 1);
    press(800, 900, 2);
    move(100, 100, 1);
    EXPECT_EQ(area->scrollY(), 76) << "the first one only waits";
    // The second finger takes over a drag that is under way, so its 100 units count in full.
    move(800, 800, 2);
    EXPECT_EQ(area->scrollY(), 176);
    lift(800, 800, 2);
    move(100, 200, 1);
    // Counted from 100, where the finger has got to while it waited, and not from 800, where it
    // last scrolled.
    EXPECT_EQ(area->scrollY(), 76) << "and goes on from where it is";

    area->setScrollY(76);
    // At x = 1200 this finger lies outside the window.
    press(1200, 1500, 3);
    move(1200, 1000, 3);
    EXPECT_EQ(area->scrollY(), 76) << "this one is none of its business";
}

TEST_F(ScrollAreaTest, OutlivesAFingerThatWasForgotten) {
    press(100, 900, 1);
    move(100, 800, 1);
    // The touches vanish without a lift. The area must not keep waiting for finger 1, or finger 2
    // could not take hold and spring back at the end.
    display->touches().reset();
    frame();
    press(100, 100, 2);
    move(100, 1000, 2);
    EXPECT_LT(area->scrollY(), 0);
    lift(100, 1000, 2);
    wait(1);
    EXPECT_EQ(area->scrollY(), 0);
    EXPECT_FALSE(area->isScrolling());
}

TEST_F(ScrollAreaTest, EndsQuietly) {
    flick(400, 0.1);
    area->dispose();
    // Disposing twice must do no harm, and a drag cut off in this way tells no "completed".
    area->dispose();
    frame();
    const double stop = area->scrollY();
    flick(400, 0.1);
    EXPECT_EQ(area->scrollY(), stop);
    EXPECT_THAT(events, ElementsAre("started"));
    EXPECT_FALSE(display->clock()->contains(area));
}

TEST_F(ScrollAreaTest, DrawsOfALongListWhatCanBeSeen) {
    area->content()->removeChildren();
    for (int i = 0; i < 50; ++i) area->content()->addChild(picture(1000, 90, 0, 100 * i));
    area->setScrollY(250);
    Painter painter;
    painter.paint(*display->stage());
    // The window shows 250 to 1250, so rows 2 to 12 are drawn, eleven of them with four corners
    // each. Unclipped it goes down to 250 + 2048 = 2298, which adds rows 13 to 22.
    EXPECT_EQ(painter.vertices().size(), 4 * 11u);
    area->setClips(false);
    painter.paint(*display->stage());
    EXPECT_EQ(painter.vertices().size(), 4 * 21u) << "down to the edge of the screen";
}

TEST_F(ScrollAreaTest, ScrollsByItself) {
    area->scrollTo(0, 9000, 1);
    EXPECT_TRUE(area->isScrolling());
    wait(0.5);
    EXPECT_GT(area->scrollY(), 2000);
    EXPECT_THAT(events, ElementsAre("started"));
    wait(0.5);
    EXPECT_EQ(area->scrollY(), 4000);
    // The exchange empties the list, so that each part of the test sees its own events.
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("started", "completed"));

    // The area is already there, but it must tell both events all the same.
    area->scrollTo(0, 4000, 0.5);
    wait(0.5);
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("started", "completed"))
        << "whoever waits for it goes on";

    area->scrollTo(0, 0, 1);
    wait(0.5);
    area->stopScrolling();
    const double stop = area->scrollY();
    wait(0.5);
    EXPECT_EQ(area->scrollY(), stop);
    EXPECT_THAT(events, ElementsAre("started", "completed"));

    area->scrollTo(0, 500, 0);
    EXPECT_EQ(area->scrollY(), 500);
}

TEST_F(ScrollAreaTest, IsScrolledByTheThumbOfABar) {
    Image* thumb = picture(40, 60);
    root->addChild(make<ScrollBar>(area, picture(40, 1000), thumb))->setX(1100);
    area->setScrollY(1000);
    frame();
    // The thumb of 60 has 1000 - 60 = 940 to travel, and a quarter of the way is 235.
    EXPECT_EQ(thumb->y(), 235);
    press(1110, 245);
    // Moving the thumb by 235 adds another 1000. The finger may leave the bar sideways without
    // losing it.
    move(1200, 480);
    EXPECT_EQ(area->scrollY(), 2000);
    frame();
    EXPECT_EQ(thumb->y(), 470);
    move(1110, 5000);
    EXPECT_EQ(area->scrollY(), 4000);
}

TEST_F(ScrollAreaTest, IsAWindow) {
    area->setPosition(100, 100);
    area->setScale(0.5);
    EXPECT_EQ(area->bounds(root), (Rectangle{100, 100, 500, 500}));
    const auto at = [&](double x, double y) { return display->stage()->hit({x, y}); };
    EXPECT_EQ(at(300, 300), strip);
    // The window ends at 100 + 1000 * 0.5 = 600, while the strip goes on to 2600.
    EXPECT_EQ(at(300, 700), display->stage()) << "clipped away";
    area->setClips(false);
    EXPECT_EQ(at(300, 700), strip);
    strip->setTouchable(false);
    EXPECT_EQ(at(300, 300), area) << "a finger can scroll between the children as well";

    area->setClips(true);
    Painter painter;
    painter.paint(*display->stage());
    ASSERT_EQ(painter.calls().size(), 1u);
    EXPECT_TRUE(painter.calls()[0].isClipped);
    EXPECT_EQ(painter.calls()[0].clip, (Rectangle{100, 100, 500, 500}));
}

}  // namespace

}  // namespace engine
