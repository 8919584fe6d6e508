/*
 * Checks how far a scroll area can go, what it does beyond its ends, and when a change of its
 * content moves the limits. The limit is the far edge of the content less the window, here 5000 -
 * 1000 = 4000. Content is measured in a frame or when a layout is asked for, so the order of
 * changing content, setting a place and running a frame matters. A subclass shows that limits and
 * throws can be overridden and that the area's own scrolling obeys them.
 */
#include <gmock/gmock.h>

#include "tests/engine/ui/WithScrollArea.h"

namespace engine {

namespace {

using testing::ElementsAre;

using ScrollLimitsTest = WithScrollArea;

TEST_F(ScrollLimitsTest, ReachesToTheFarthestEdge) {
    EXPECT_EQ(area->maxScrollX(), 0);
    EXPECT_EQ(area->maxScrollY(), 4000);

    Image* marker = area->content()->addChild(picture(10, 10, 5000, 0));
    marker->setScale(0);
    frame();
    EXPECT_EQ(area->maxScrollX(), 4000) << "a child without size counts";

    area->content()->removeChildren();
    area->content()->addChild(picture(1936, 500, 1'000'000))->setAlpha(0);
    frame();
    EXPECT_EQ(area->minScrollX(), 0) << "the way back stays open";
    // The right edge lies at 1'001'936, less the window of 1000. Being invisible does not take a
    // child out of the measure.
    EXPECT_EQ(area->maxScrollX(), 1'000'936);
    EXPECT_EQ(area->maxScrollY(), 0);
}

TEST_F(ScrollLimitsTest, GivesWaySoftlyAtItsEnds) {
    press(500, 100);
    double last = 0, pace = 1;
    for (int i = 1; i <= 8; ++i) {
        move(500, 100 + 200 * i);
        EXPECT_LT(area->scrollY(), last);
        // Compares the part of each 200 units that still gets through. It starts at 1, so even the
        // first step must give less than the finger asks for.
        EXPECT_LT((last - area->scrollY()) / 200, pace) << "ever less";
        pace = (last - area->scrollY()) / 200;
        last = area->scrollY();
    }
    EXPECT_GT(last, -200) << "a fifth of the window at most";
    // Resting first takes the speed out of the finger, so the way back is all that moves the area
    // after the lift.
    wait(0.2);
    lift(500, 1700);
    wait(0.1);
    EXPECT_LT(area->scrollY(), -10);
    wait(0.9);
    EXPECT_EQ(area->scrollY(), 0);

    area->throwTo(0, 100'000, 3);
    double farthest = 0;
    // At sixty frames a second this is 2 s, less than the 3 s of the throw: hitting the end must
    // cut it short.
    for (int i = 0; i < 120; ++i) frame(), farthest = std::max(farthest, area->scrollY());
    EXPECT_GT(farthest, 4050);
    EXPECT_LT(farthest, 4200);
    EXPECT_EQ(area->scrollY(), 4000);
    EXPECT_FALSE(area->isScrolling());
}

TEST_F(ScrollLimitsTest, HasHardEndsWhenItIsNotElastic) {
    area->setElastic(false);
    press(500, 100);
    move(500, 900);
    EXPECT_EQ(area->scrollY(), 0);
    lift(500, 900);
    area->throwTo(0, 100'000, 3);
    for (int i = 0; i < 60; ++i) {
        frame();
        // Looked at in each frame, since a swing past the end would be gone by the time it rests.
        EXPECT_LE(area->scrollY(), 4000);
    }
    EXPECT_EQ(area->scrollY(), 4000);
}

TEST_F(ScrollLimitsTest, StaysWhereCodePutsIt) {
    // A place set by code is not cut to the limits, and frames alone do not pull it back.
    area->setScrollY(-300);
    frame();
    EXPECT_EQ(area->scrollY(), -300) << "also outside";
    Node* row = area->content()->addChild(picture(10, 10));
    frame();
    area->content()->removeChild(row);
    frame();
    EXPECT_EQ(area->scrollY(), -300) << "rows may come and go meanwhile";
    tap(500, 500);
    wait(1);
    EXPECT_EQ(area->scrollY(), 0) << "a touch brings it back";
}

TEST_F(ScrollLimitsTest, MeasuresNewContentBeforeItCountsThePlace) {
    area->setScrollY(3000);
    area->content()->removeChildren(Then::DISPOSE);
    area->content()->addChild(picture(1000, 9000));
    // The old content would allow 4000 and the new one allows 8000. The place must not be cut by
    // the old limit before the frame has measured.
    area->setScrollY(7000);
    frame();
    EXPECT_EQ(area->scrollY(), 7000);

    area->content()->removeChildren(Then::DISPOSE);
    area->content()->addChild(picture(1000, 3000));
    EXPECT_EQ(area->scrollY(), 7000);
    frame();
    // The content has become shorter than the place, so the frame pulls it in to 3000 - 1000.
    EXPECT_EQ(area->scrollY(), 2000);

    area->content()->removeChildren(Then::DISPOSE);
    area->content()->addChild(picture(1000, 2500));
    area->scrollTo(0, -50, 0);
    frame();
    EXPECT_EQ(area->scrollY(), 0);
}

TEST_F(ScrollLimitsTest, IsNotShakenByWhatPulsesAtItsEnd) {
    area->setScrollY(4000);
    // The strip gets 100 shorter while the area is at its end. A frame must keep the old limit, or
    // content that grows and shrinks would drag the place along.
    strip->setHeight(4900);
    area->setScrollY(3999);
    frame();
    EXPECT_EQ(area->maxScrollY(), 4000);
    area->layOut();
    EXPECT_EQ(area->maxScrollY(), 3900) << "when it is told, it measures anew";
    EXPECT_EQ(area->scrollY(), 3900);
}

/// A map: its throws are capped, it can be scrolled a little further, and it looks after its parts.
class Map : public ScrollArea {
public:
    Map() : ScrollArea(1000, 1000) {}

    double maxScrollX() const override { return ScrollArea::maxScrollX() + 340; }
    void throwTo(double x, double y, double seconds) override {
        // Caps the way and not the goal: from 2000 a throw to 9000 ends at 2500. The y goes
        // through as it is.
        ScrollArea::throwTo(std::clamp(x, scrollX() - 500, scrollX() + 500), y, seconds);
    }

    std::vector<double> places;

protected:
    void build() override {
        ScrollArea::build();
        // Notes the place at each refresh, so the tests can see when one comes and that none comes
        // while nothing moves.
        refreshed.addListener(on(this, [this] { places.push_back(scrollX()); }));
    }
};

TEST_F(ScrollLimitsTest, LetsOthersSetItsLimits) {
    Map* map = root->addChild(make<Map>());
    map->content()->addChild(picture(9000, 1000));
    map->setScrollX(2000);
    frame();
    EXPECT_THAT(map->places, ElementsAre()) << "the first look comes a frame after it was built";
    frame();
    EXPECT_THAT(map->places, ElementsAre(2000));
    wait(1);
    EXPECT_THAT(map->places, ElementsAre(2000));

    map->throwTo(9000, NAN, 3);
    wait(4);
    EXPECT_EQ(map->scrollX(), 2500);
    map->scrollTo(9000, 0, 0);
    // The content allows 9000 - 1000 = 8000, and the override adds 340.
    EXPECT_EQ(map->scrollX(), 8340);
    frame();
    EXPECT_EQ(map->places.back(), 8340);
}

}  // namespace

}  // namespace engine
