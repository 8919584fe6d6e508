/*
 * Steps the snow by hand instead of waiting for frames, so that the distance a flake falls depends
 * on the number of steps alone. The flakes are then read directly from the manager.
 */
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/motion/SnowManager.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class SnowTest : public ViewsTest {
protected:
    static void step(SnowManager* snow, int steps) {
        for (int i = 0; i < steps; ++i) snow->step();
    }
};

TEST_F(SnowTest, LiesInThreeDepthsAndNeverLeaves) {
    const auto snow = make<SnowManager>(90);
    std::map<double, int> flakes;
    for (const SnowFlake& flake : snow->snowflakes) ++flakes[flake.content()->alpha()];
    // Opacity tells the depths apart, and 36 + 31 + 23 gives the 90 flakes asked for.
    EXPECT_EQ(flakes, (std::map<double, int>{{0.4, 36}, {0.7, 31}, {1, 23}}));

    app()->windPower = -7;
    for (int i = 0; i < 2000; ++i) {
        snow->step();
        for (const SnowFlake& flake : snow->snowflakes) {
            // Checked after each step, since a flake that strayed and came back would otherwise go
            // unseen. A flake may wait up to 32 above the top edge.
            const Point place = flake.content()->position();
            ASSERT_TRUE(place.x >= 0 && place.x <= 1536 && place.y >= -32 && place.y <= 2048);
        }
    }
    snow->destroy();
}

TEST_F(SnowTest, StandsStillOrFallsFaster) {
    const auto snow = make<SnowManager>();
    const SnowFlake& flake = snow->snowflakes.back();
    flake.content()->setPosition(700, 0);
    snow->pause(true);
    step(snow, 5);
    EXPECT_DOUBLE_EQ(flake.content()->y(), 0);
    snow->pause(false);
    step(snow, 5);
    const double way = flake.content()->y();
    EXPECT_GE(way, 5 * 4);
    snow->changeSnowSpeed(2);
    step(snow, 5);
    // The first five steps made one way and the next five, at double speed, two more.
    EXPECT_DOUBLE_EQ(flake.content()->y(), 3 * way);
    snow->destroy();
}

}  // namespace
}  // namespace game
