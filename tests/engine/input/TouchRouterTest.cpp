#include <gmock/gmock.h>

#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

using testing::ElementsAre;

class TouchRouterTest : public DisplayTest {
protected:
    TouchRouterTest() {
        group = root->addChild(make<Group>());
        image = group->addChild(picture(100, 100, 100, 100));
    }

    void listen(const std::string& name, Node* node) {
        node->touched().addListener(always([this, name](Object*, const Touch& touch) {
            constexpr const char* PHASES[] = {" began", " moved", " ended"};
            heard.push_back(name + PHASES[static_cast<int>(touch.phase)]);
            last = touch;
        }));
    }

    std::vector<std::string> takeHeard() { return std::exchange(heard, {}); }

    Group* group;
    Image* image;
    std::vector<std::string> heard;
    Touch last;
};

TEST_F(TouchRouterTest, ClimbsFromTheTargetToTheStage) {
    listen("stage", display->stage());
    listen("group", group);
    listen("image", image);
    press(150, 150);
    EXPECT_THAT(takeHeard(), ElementsAre("image began", "group began", "stage began"));
    EXPECT_EQ(last.target, image);
    EXPECT_THAT(last.ancestors, ElementsAre(group, root, display->stage()));

    move(1000, 1000);
    lift(1100, 1000);
    EXPECT_THAT(takeHeard(), ElementsAre("image moved", "group moved", "stage moved", "image ended",
                                         "group ended", "stage ended"));
    EXPECT_EQ(last.start, (Point{150, 150}));
    EXPECT_EQ(last.position, (Point{1100, 1000}));
    EXPECT_EQ(last.positionIn(image), (Point{1000, 900}));

    lift(1100, 1000);
    move(150, 150);
    EXPECT_THAT(heard, ElementsAre()) << "no finger, no touch";
    press(1000, 1000);
    EXPECT_THAT(heard, ElementsAre("stage began")) << "what nobody takes is the stage's";
}

TEST_F(TouchRouterTest, CallsListenersInTheirOrder) {
    listen("button", image);
    listen("lesson", image);
    press(150, 150);
    EXPECT_THAT(heard, ElementsAre("button began", "lesson began"));
}

TEST_F(TouchRouterTest, FollowsAnObjectToItsNewParent) {
    Group* lifted = root->addChild(make<Group>());
    listen("image", image);
    listen("group", group);
    listen("lifted", lifted);
    image->touched().listenOnce(always([&] { lifted->addChild(image); }));
    press(150, 150);
    EXPECT_THAT(takeHeard(), ElementsAre("image began", "group began")) << "the chain as it stood";
    lift(150, 150);
    EXPECT_THAT(takeHeard(), ElementsAre("image ended", "lifted ended"));
}

TEST_F(TouchRouterTest, StaysWithAnObjectThatEndsInItsOwnEvent) {
    listen("stage", display->stage());
    listen("group", group);
    listen("image", image);
    image->touched().addListener(always([&] { group->removeChild(image, Then::DISPOSE); }));
    press(150, 150);
    frame();
    EXPECT_THAT(takeHeard(), ElementsAre("image began", "group began", "stage began"));
    lift(150, 150);
    EXPECT_THAT(takeHeard(), ElementsAre("stage ended")) << "the stage hears of every finger that goes up";
}

TEST_F(TouchRouterTest, TellsWhatAButtonNeedsToKnowATap) {
    int taps = 0;
    image->setAlpha(0);
    image->touched().addListener(always([&](Object*, const Touch& touch) {
        if (touch.phase == TouchPhase::ENDED && (touch.position - touch.start).length() < 100) ++taps;
    }));
    press(190, 150);
    lift(289, 150);
    EXPECT_EQ(taps, 1) << "outside, but near to where it began";
    press(190, 150);
    lift(290, 150);
    EXPECT_EQ(taps, 1);
}

TEST_F(TouchRouterTest, TellsFingersApart) {
    Image* other = root->addChild(picture(100, 100, 500, 500));
    listen("one", image);
    listen("other", other);
    press(150, 150, 1);
    press(550, 550, 2);
    lift(550, 550, 1);
    lift(150, 150, 2);
    EXPECT_THAT(heard, ElementsAre("one began", "other began", "one ended", "other ended"));
}

TEST_F(TouchRouterTest, EndsFarAwayWhatTheSystemTakes) {
    listen("image", image);
    press(150, 150);
    display->touches().cancelAll();
    EXPECT_THAT(takeHeard(), ElementsAre("image began", "image ended"));
    EXPECT_GT((last.position - last.start).length(), 100'000);
    lift(150, 150);
    EXPECT_THAT(heard, ElementsAre());

    press(150, 150);
    press(150, 150);
    EXPECT_THAT(takeHeard(), ElementsAre("image began", "image ended", "image began")) << "a lift got lost";
    display->touches().reset();
    lift(150, 150);
    EXPECT_THAT(heard, ElementsAre()) << "forgotten without a word";
}

}  // namespace

}  // namespace engine
