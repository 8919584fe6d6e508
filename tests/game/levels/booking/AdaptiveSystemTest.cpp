/*
 * Switches the adaptive system on by remote configuration and reads the row that a lost level
 * sends to the backend. The configuration has to be refreshed before the level starts, as its
 * check points decide which moves the progress is taken at.
 */
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/levels/booking/AdaptiveSystemComplexManager.h"
#include "game/levels/booking/FailuresDataCalculator.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

class AdaptiveSystemTest : public PlayTest {
protected:
    static bool isOnWith(std::string_view config) {
        RemoteConfigSlots::instance().adaptiveSystemConfig = *parseJson(config);
        AdaptiveSystemComplexManager::getInstance()->refreshEventDataFromConfig();
        return AdaptiveSystemComplexManager::getInstance()->IsEventReady();
    }
};

TEST(AdaptiveCheckPointTest, IsTheNearestMoveBeforeTheLast) {
    // Half of 7 moves is 3.5, cut to 3. All of 20 would be the last move, so it becomes 19, and a
    // negative share becomes 0.
    for (const auto& [percent, moves, move] : {std::array{25, 20, 5}, {50, 7, 3}, {100, 20, 19}, {-5, 9, 0}})
        EXPECT_EQ(AdaptiveSystemComplexManager::moveAtPercent(percent, moves), move);
}

PLAY_TEST(AdaptiveSystemTest, OnlyAWholeConfigurationSwitchesItOnAndNoneOff) {
    EXPECT_FALSE(isOnWith(R"({"enabled": true, "minAndroid": 1})"));
    EXPECT_FALSE(isOnWith(R"({"enabled": true, "availableFromLevel": 1})"));
    EXPECT_TRUE(isOnWith(R"({"enabled": true, "availableFromLevel": 1, "minAndroid": 1})"));
    // Depends on the line before: the system is already on, and this configuration doesn't switch
    // it off.
    EXPECT_TRUE(isOnWith(R"({"enabled": false})"));
}

PLAY_TEST(AdaptiveSystemTest, ALostLevelTellsHowFarItHadCome) {
    ASSERT_TRUE(isOnWith(
        R"({"enabled": true, "availableFromLevel": 1, "minAndroid": 1, "checkPoints": [10, 50, 70, 10]})"));
    start("level 20 moves 10 goals 1:10", "\n 1121\n 3434\n 4343\n 2522");
    // Turns the first row, 1121, into 1112, a match of three.
    swap({0, 2}, {0, 3});
    settle();
    // The goal is 10 pieces, so each is worth 10 percent. Falling pieces may match again, so the
    // count is read and not assumed.
    const int percent = 10 * getTileGrabbedCount(1);
    ASSERT_GT(percent, 0);
    FailuresDataCalculator::calculateAndWriteData(0);
    game.wait(1);
    const Value::List rows = game.device.backend->rows("AdaptiveSystemResults");
    ASSERT_EQ(rows.size(), 1u);
    // Of 10 moves, the 10 percent point is move 1, which was made; the 50 percent point is move 5,
    // which wasn't reached, so its progress is 0.
    EXPECT_EQ(excerpt(rows[0],
                      {"levelNum", "victory", "movesLeft", "loses", "total_progress_0", "total_progress_1"}),
              join(R"({"levelNum":20,"victory":false,"movesLeft":0,"loses":1,"total_progress_0":)", percent,
                   R"(,"total_progress_1":0})"));
}

}  // namespace
}  // namespace game
