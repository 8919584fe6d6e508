/*
 * Checks the number helpers: random draws, angles, distances and division. Each test enters a
 * fresh context, and the draws take their chance from the RandomSource singleton. Replacing its
 * next function turns a draw into a plain calculation, so whole distributions can be compared
 * exactly. The seed test leaves next alone and seeds the source again instead.
 */
#include <gmock/gmock.h>

#include "core/Context.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/RandomUtil.h"

namespace game {
namespace {

using testing::ElementsAre;

class MathUtilsTest : public testing::Test {
protected:
    /// What comes of an even spread of chance: each result with how often it came in a hundred.
    template <typename Draw>
    std::map<int, int> spread(Draw draw) {
        std::map<int, int> results;
        for (int i = 0; i < 100; ++i) {
            // The midpoints 0.005, 0.015 up to 0.995 stay clear of the borders between results: a
            // draw from 1 to 4 gets 25 of them in each quarter.
            core::singleton<RandomSource>()->next = [i] { return (i + 0.5) / 100; };
            ++results[draw()];
        }
        return results;
    }

    core::Context context;
    const core::Context::Entry entry{context};
};

TEST_F(MathUtilsTest, DrawsWithinItsBounds) {
    using Results = std::map<int, int>;
    EXPECT_EQ(spread([] { return MathUtils::getRandomInt(1, 4); }),
              (Results{{1, 25}, {2, 25}, {3, 25}, {4, 25}}));
    EXPECT_EQ(spread([] { return MathUtils::getRandomInt(3, 3); }), (Results{{3, 100}}));
    EXPECT_EQ(spread([] { return MathUtils::getRandomInt(-5, -4); }), (Results{{-4, 50}, {-3, 50}}));
    EXPECT_EQ(spread([] {
                  return MathUtils::getNumWithProbability2({20, 30, 50});
              }),
              (Results{{0, 20}, {1, 30}, {2, 50}}));
    // The weights are percents, and what they lack to 100 goes to index 0: 10 + 80 = 90.
    EXPECT_EQ(spread([] {
                  return MathUtils::getNumWithProbability2({10, 10});
              }),
              (Results{{0, 90}, {1, 10}}));
    EXPECT_EQ(spread([] { return RandomUtil::generateRandom(0, 1); }), (Results{{0, 100}}));
    EXPECT_EQ(spread([] { return RandomUtil::chooseWeighedItem({0, 5}); }), (Results{{1, 100}}));
    EXPECT_EQ(spread([] { return RandomUtil::chooseWeighedItem({0, 0}); }), (Results{{0, 100}}));
    // Swapped bounds are put in order and the upper one stays excluded, so 5 and 2 draw from 2 to
    // 4.
    const Results reversed = spread([] { return RandomUtil::generateRandom(5, 2); });
    EXPECT_EQ(reversed.begin()->first, 2);
    EXPECT_EQ(reversed.rbegin()->first, 4);
}

TEST_F(MathUtilsTest, ASeedRepeatsAGame) {
    const auto draw = [] {
        core::singleton<RandomSource>()->seed(7);
        return std::vector{MathUtils::random(), MathUtils::random(), MathUtils::getRandom(0.4, 0.7)};
    };
    const auto first = draw();
    EXPECT_EQ(first, draw());
    EXPECT_NE(first[0], first[1]);
    EXPECT_THAT(first[2], testing::AllOf(testing::Ge(0.4), testing::Lt(0.7)));
}

TEST_F(MathUtilsTest, TellsDirections) {
    // The angle points from the second place to the first, in degrees without a sign: (0, 0) less
    // (1, 1) is (-1, -1), hence 225 and not -135.
    EXPECT_EQ(MathUtils::getAngle(0, 0, 1, 0), 180);
    EXPECT_EQ(MathUtils::getAngle(1, 0, 0, 0), 0);
    EXPECT_EQ(MathUtils::getAngle(0, 0, 0, 1), 270);
    EXPECT_EQ(MathUtils::getAngle(0, 1, 0, 0), 90);
    EXPECT_EQ(MathUtils::getAngle(0, 0, 1, 1), 225);
    EXPECT_EQ(MathUtils::getDistance(1, 1, 4, 5), 5);
}

TEST_F(MathUtilsTest, DividesIntoWholesAndTheRest) {
    EXPECT_EQ(MathUtils::divideByIntegerAndFractal(44, 22), std::pair(2.0, 0.0));
    // The rest is a fraction of the divisor, not a remainder: 45 / 22 is 2 and 1/22.
    const auto [whole, rest] = MathUtils::divideByIntegerAndFractal(45, 22);
    EXPECT_EQ(whole, 2);
    EXPECT_NEAR(rest, 1.0 / 22, 1e-12);
}

}  // namespace
}  // namespace game
