#include <gmock/gmock.h>

#include "game/app/GameMode.h"
#include "game/events/competition/race/RaceRun.h"
#include "game/events/competition/race/Standings.h"

namespace game {
namespace {

using testing::ElementsAre;

/// A player between two races: 7 is on from 10 to 20, and 8 from 30 to 40.
class RaceRunTest : public testing::Test {
protected:
    RaceRun at(double time, bool isTimeKnown = true) { return {saved, races, {time}, isTimeKnown}; }
    void step(double time, const std::function<void(RaceRun&)>& act) {
        RaceRun now = at(time);
        act(now);
        now.keepIn(saved);
    }
    int raceAt(double time, bool isTimeKnown = true) {
        const CompetitionIterationConfig* race = at(time, isTimeKnown).config();
        return race ? race->eventId : -1;
    }

    static CompetitionIterationConfig race(int id, std::string_view kind, double start) {
        CompetitionIterationConfig race;
        race.eventId = id;
        race.eventType = kind;
        race.startAt = {start};
        race.endAt = {start + 10};
        race.elementType = 3;
        return race;
    }

    const std::vector<CompetitionIterationConfig> races{race(7, "Slime", 10), race(8, "Husky", 30)};
    CompetitionSaveData saved;
};

TEST_F(RaceRunTest, RunsFromItsFirstMomentAndNotAtItsLast) {
    EXPECT_THAT((std::vector{raceAt(9), raceAt(10), raceAt(19), raceAt(20), raceAt(30)}),
                ElementsAre(-1, 7, 7, -1, 8));
    EXPECT_EQ(at(10).getTimeBeforeEnd(), 10ms);
    EXPECT_EQ(at(10).nextConfig()->eventId, 8);
    EXPECT_EQ(at(30).nextConfig(), nullptr);
}

TEST_F(RaceRunTest, StaysUntilItIsSettledAndNeverComesBack) {
    EXPECT_FALSE(at(9).canJoin());
    at(19).join();
    EXPECT_TRUE(at(19).canJoin()) << "Only a step that is kept changes the save";
    step(19, &RaceRun::join);
    EXPECT_FALSE(at(19).canJoin());
    EXPECT_FALSE(at(20).isEventEnded()) << "Nobody waits for a table without his points";
    saved.progressData.grabbedCount = 5;
    EXPECT_FALSE(at(19).isEventEnded());
    EXPECT_TRUE(at(20).isEventEnded());
    EXPECT_FALSE(at(20, false).isEventEnded());
    EXPECT_EQ(raceAt(35, false), 7) << "Without the server's time it goes on";
    EXPECT_EQ(raceAt(35), -1) << "The next one has to wait";

    saved.eventConfig.leagues = {{1, 30, 30, 9}, {2, 30, 24, 6}};
    saved.progressData.currentPlace = 9;
    step(35, &RaceRun::settle);
    EXPECT_EQ(saved.progressData.currentLeague, 2);
    EXPECT_EQ(saved.progressData.grabbedCount, 0);
    EXPECT_EQ(raceAt(35), 8);
    EXPECT_EQ(raceAt(15), -1) << "Not for a clock that was put back";
}

TEST_F(RaceRunTest, CollectsWhatItsKindSays) {
    EXPECT_FALSE(at(0).isCollectingCoins());
    EXPECT_EQ(at(0).getElementId(), 1);
    EXPECT_EQ(at(10).getElementId(), 3);
    EXPECT_TRUE(at(30).isCollectingCoins());
    step(30, &RaceRun::join);
    EXPECT_EQ(saved.progressData.iterationsCounter, 0);
    EXPECT_TRUE(at(50).isCollectingCoins()) << "Its last table is still that of coins";
}

TEST_F(RaceRunTest, CountsLossesInARowForEachLevelAndMode) {
    const auto play = [&](int level, GameMode::Mode mode, bool isWon) {
        step(10, [&](RaceRun& run) { run.registerPlayedLevel(level, mode, isWon); });
        return at(10).getLoseCount(level);
    };
    EXPECT_EQ(play(41, GameMode::NORMAL, true), 0);
    EXPECT_TRUE(saved.progressData.playedLevelData.empty());
    EXPECT_EQ(play(41, GameMode::NORMAL, false), 1);
    EXPECT_EQ(play(41, GameMode::NORMAL, false), 2);
    EXPECT_EQ(play(41, GameMode::TRAVEL_EVENT, false), 2);
    EXPECT_EQ(play(42, GameMode::NORMAL, false), 1);
    EXPECT_EQ(play(41, GameMode::NORMAL, true), 0);
}

TEST_F(RaceRunTest, FollowsTheServerButLosesNoPoints) {
    saved.progressData.grabbedCount = 50;
    CompetitionPlayerData own;
    own.collected = 30;
    own.league = 0;
    own.index = 4;
    const auto follow = [&](RaceRun& run) { run.follow(own); };
    step(10, follow);
    own.collected = 70;
    own.index = 2;
    step(10, follow);
    const CompetitionProgressData& now = saved.progressData;
    EXPECT_THAT((std::vector{now.grabbedCount, now.currentLeague, now.previousPlace, now.currentPlace}),
                ElementsAre(70, 1, 4, 2));
}

/// The player's record and this device tell each other what they have settled.
TEST_F(RaceRunTest, OfTwoLeaguesThatOfTheLaterRaceHolds) {
    const auto record = [](Value::List settled, int league) {
        return Value::record({{"settledRaces", std::move(settled)}, {"leagueId", league}});
    };
    step(10, &RaceRun::join);
    step(20, &RaceRun::settle);
    Value update;
    step(20, [&](RaceRun& run) { run.merge(record({5, 6}, 4), update); });
    EXPECT_EQ(update, record({5, 6, 7}, 1)) << "This device has the later one";
    for (const bool isOurs : {false, true}) {
        step(20, [&](RaceRun& run) { run.onMerged(isOurs ? update : record({5, 6}, 4)); });
        EXPECT_EQ(saved.progressData.isResultUnsent, !isOurs);
    }

    Value none;
    step(30, &RaceRun::join);
    step(30, [&](RaceRun& run) { run.merge(record({7, 8}, 3), none); });
    EXPECT_TRUE(none.isNone());
    EXPECT_EQ(saved.progressData.currentLeague, 3);
    EXPECT_FALSE(at(30).hasJoined()) << "Another device has settled it";
}

}  // namespace
}  // namespace game
