/*
 * Checks how wins and losses are gathered per day of play and averaged. The helper moves the fake
 * clock and reports campaign wins to the running game's manager, and the tests then read averages,
 * day counts and the stored days. The day of the current clock is left out of averages and counts
 * unless true is passed.
 */
#include "game/analytics/StatisticManager.h"
#include "game/app/Application.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

class StatisticManagerTest : public PlayTest {
protected:
    static StatisticManager& statistic() { return *app()->statisticManager; }
    // Moves the clock first, so the wins belong to the day it arrives at. Zero days adds to the
    // current day, and a negative number turns the clock back.
    void winAfterDays(int days, int wins) {
        game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(days));
        while (wins-- > 0) statistic().onCommonLevelWon();
    }
};

PLAY_TEST(StatisticManagerTest, TheAverageIsOfCampaignWinsOnTheLastDaysOfPlay) {
    winAfterDays(0, 1);
    EXPECT_EQ(statistic().getAveragePassedLevelsCount(), 0) << "today isn't over";
    // Five days pass, but just the days with play count: with 1 and 2 campaign wins the average is
    // 1.5, which becomes 2. With today and a span of two days it is 2 and 9, so 5.5 becomes 6.
    winAfterDays(5, 2);
    statistic().onEventLevelWon();
    statistic().onCommonLevelFail();
    winAfterDays(1, 9);
    EXPECT_EQ(statistic().getAveragePassedLevelsCount(), 2);
    EXPECT_EQ(statistic().getAveragePassedLevelsCount(true, 2), 6);
    EXPECT_EQ(statistic().getSavedDaysCount(), 2);
    // Index 1 is the second day played, as the oldest comes first. Its total of 3 is two campaign
    // wins and one event win, while the averages above leave the event win out.
    EXPECT_EQ(statistic().pastDaysData()[1].totalWinCount(), 3);
}

PLAY_TEST(StatisticManagerTest, TenDaysAreKeptAlsoWhenTheClockGoesBackAndNoneForANewPlayer) {
    for (int day = 1; day <= 11; ++day) winAfterDays(1, day);
    // Nine days back from the eleventh day is the date of the second. This win must neither push
    // the list beyond ten days nor empty it.
    winAfterDays(-9, 1);
    EXPECT_EQ(statistic().getSavedDaysCount(true), 10);
    EXPECT_EQ(statistic().pastDaysData().front().winCount, 3);
    // Clearing the player's data has to reach the manager that is already running, so the next win
    // starts a list of one day.
    appData()->clear();
    winAfterDays(0, 1);
    EXPECT_EQ(statistic().getSavedDaysCount(true), 1);
}

}  // namespace
}  // namespace game
