#include "game/calendar/Events.h"
#include "game/levels/booking/FailuresDataCalculator.h"
#include "game/levels/booking/WinDataCalculator.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/events/streak/StreakPlayer.h"
#include "tests/game/levels/booking/BookingTest.h"

namespace game {
namespace {

class WinDataCalculatorTest : public BookingTest {
protected:
    static constexpr std::string_view LEVEL = "level 20 moves 9 goals 1:3 2:50\n 1121\n 3434\n 4343\n *ooo";

    struct Saved {
        int maxDone, stars, score, losses, playCount;
        bool operator==(const Saved&) const = default;
    };
    Saved saved() {
        return game.play([] {
            const AppData& data = *appData();
            return Saved{data.maxDoneLevel(), data.stars[19], data.scores[19],
                         data.levelsLoseData->getLoseCountForLevel(20, 0), data.maxDonePlayCount};
        });
    }
    void win(int stars) {
        game.play([&] { make<WinDataCalculator>()->calculateAndWriteData(stars); });
    }
    void lose() {
        game.play([] { FailuresDataCalculator::calculateAndWriteData(0); });
    }
    void restart() {
        game.wait(0.1);
        game.play(GameLocation::destroyInstance);
        game.killAndLaunch();
        game.waitForFirstScreen();
    }
};

TEST_F(WinDataCalculatorTest, EveryStartCountsAsALossUntilTheLevelIsWon) {
    begin(20, LEVEL);
    restart();
    begin(20, LEVEL);
    lose();
    EXPECT_EQ(saved(), (Saved{19, 0, 0, 2, 2}));
    EXPECT_EQ(excerpt(told(game, "analytics", "level_fail"), {"loses", "isBroken"}),
              R"({"loses":2,"isBroken":true})");

    begin(20, LEVEL);
    swap({0, 2}, {0, 3});
    const int score = game.play([] { return loc()->levelScore(); });
    ASSERT_GT(score, 0);
    win(2);
    EXPECT_EQ(excerpt(told(game, "analytics", "level_up"), {"loses", "score"}),
              join(R"({"loses":3,"score":)", score, "}"));
    restart();
    EXPECT_EQ(saved(), (Saved{20, 2, score, 0, 0}));

    begin(20, LEVEL);
    win(1);
    EXPECT_EQ(saved(), (Saved{20, 2, score, 0, 0})) << "Stars and score never go down";
}

TEST_F(WinDataCalculatorTest, AWinIsSavedWholeOrNotAtAll) {
    game.device.backend->isUnreachable = true;  // or it would bring back what the disk has lost
    std::vector<bool> wereBooked;
    for (int writes = 0; writes < 4 && saved().maxDone == 19; ++writes) {
        begin(20, LEVEL);
        const Saved before = saved();
        game.device.files->writesLeft = writes;
        win(3);
        restart();
        game.takeErrors();
        wereBooked.push_back(saved() != before);
        EXPECT_EQ(saved(), wereBooked.back() ? (Saved{20, 3, 0, 0, 0}) : before) << writes;
    }
    EXPECT_FALSE(wereBooked.front());
    EXPECT_TRUE(wereBooked.back());
}

TEST_F(WinDataCalculatorTest, AnEventThatFailsDoesntCostTheWin) {
    game.play(
        [] { addEvent({.name = "race", .win = {.note = [](bool) -> Value { throw Error("Broken"); }}}); });
    begin(20, LEVEL);
    win(3);
    EXPECT_EQ(game.takeErrors().size(), 1u);
    EXPECT_EQ(saved(), (Saved{20, 3, 0, 0, 0}));
}

TEST_F(WinDataCalculatorTest, OnlyANewLevelLengthensOrEndsTheStreak) {
    const auto streakAfter = [&](int level, bool isWon) {
        begin(level, LEVEL);
        game.playThrough([&] {
            configureStreak(game, R"({"availableFromLevel": 0})");
            streak()->onIconShown();
            streak()->setVictoriesCount(3);
            streak()->parkVictories();
            streak()->setVictoriesCount(3);  // to see whether it is touched
        });
        isWon ? win(1) : lose();
        return game.play([] { return streak()->victoriesCount(); });
    };
    EXPECT_EQ(streakAfter(20, false), 0);
    EXPECT_EQ(streakAfter(20, true), 4);
    EXPECT_EQ(streakAfter(20, true), 3);
    EXPECT_EQ(streakAfter(20, false), 3);
}

}  // namespace
}  // namespace game
