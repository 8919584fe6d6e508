/*
 * Checks how the display turns frames of uneven length into steps of a sixtieth of a second, and
 * in which order one frame serves clocks, steps and layout. Each test hangs counting callbacks on
 * the display and then drives it with frames of chosen lengths.
 */
#include "tests/support/DisplayTest.h"

#include <gmock/gmock.h>

namespace engine {

namespace {

using testing::ElementsAre;

TEST_F(DisplayTest, StepsAsOftenWhateverTheScreenDoes) {
    int steps = 0;
    display->step.addListener(always([&] { ++steps; }));
    for (const double framesPerSecond : {20.0, 30.0, 59.9, 60.0, 75.0, 90.0, 120.0, 144.0}) {
        steps = 0;
        wait(10, framesPerSecond);
        // Ten seconds make 600 steps at 20 pictures a second as at 144; one may fall on either
        // side of the end.
        EXPECT_NEAR(steps, 600, 1) << "at " << framesPerSecond << " pictures a second";
    }
}

TEST_F(DisplayTest, EveryFrameOfAnUnsteadySixtiethIsOneStep) {
    int steps = 0;
    display->step.addListener(always([&] { ++steps; }));
    for (int i = 0; i < 600; ++i) {
        steps = 0;
        // Frames alternate between about 14.7 and 18.7 ms, and still none may be left without a
        // step or get two.
        frame(1.0 / 60 + (i % 2 == 0 ? -0.002 : 0.002));
        ASSERT_EQ(steps, 1) << "in frame " << i;
    }
}

TEST_F(DisplayTest, ALongFrameMovesClocksByASecondAndMakesFewSteps) {
    int steps = 0, ticks = 0;
    display->step.addListener(always([&] { ++steps; }));
    display->clock()->delayCall(always([&] { ++ticks; }), 0.1, 0);
    // Of the 30 seconds the clock gets one, hence ten ticks of 0.1 s, and the steps stop at four.
    frame(30);
    EXPECT_EQ(steps, 4);
    EXPECT_EQ(ticks, 10);
    display->stop();
    frame(0.5);
    EXPECT_EQ(steps, 4);
    EXPECT_EQ(ticks, 10);
}

TEST_F(DisplayTest, AFrameHasItsOrder) {
    std::vector<std::string> order;
    const auto tell = [&](const char* what) { return always([&order, what] { order.emplace_back(what); }); };
    // The callbacks are registered in the reverse of the expected order, so the order of
    // registration cannot explain the result.
    display->layOutLater(tell("layout"));
    display->step.addListener(tell("step"));
    display->pathClock()->delayCall(tell("path"), 0.01);
    display->clock()->delayCall(tell("clock"), 0.01);
    frame();
    EXPECT_THAT(order, ElementsAre("clock", "path", "step", "layout"));
}

}  // namespace

}  // namespace engine
