#pragma once
#include "game/events/competition/race/CompetitionSaveData.h"

namespace game {

struct CompetitionPlayerData;

/// The rules of the race for one player: how he stands now, and what follows from it. It works on a copy of
/// what is saved, so that questions change nothing; `CompetitionManager::change` keeps what a step has made
/// of it.
///
/// The race that was joined is kept until it is settled, whatever the server says meanwhile.
class RaceRun {
public:
    /// The races are those that the server has told of. Without its time, the joined one goes on.
    RaceRun(const CompetitionSaveData& saved, const std::vector<CompetitionIterationConfig>& races, Date now,
            bool isTimeKnown)
        : progress(saved.progressData),
          _joined(&saved.iterationConfig),
          _settings(saved.eventConfig),
          _races(races),
          _now(now),
          _isTimeKnown(isTimeKnown) {}

    CompetitionProgressData progress;
    void keepIn(CompetitionSaveData& saved) const;

    // What is on.
    bool canJoin() const { return !hasJoined() && config(); }
    bool hasJoined() const { return progress.iterationActivated && progress.currentIterationId >= 0; }
    /// The time of the joined one has run out.
    bool isOver() const;
    /// And there are points to be settled.
    bool isEventEnded() const { return hasJoined() && progress.grabbedCount > 0 && isOver(); }
    /// The race that runs for this player: the one that was joined, or one to be joined.
    const CompetitionIterationConfig* config() const;
    const CompetitionIterationConfig* nextConfig() const;
    /// The last one that has ended, if this phone doesn't know what has become of it.
    const CompetitionIterationConfig* forgottenConfig() const;
    Span getTimeBeforeEnd() const;

    std::string eventType() const;
    bool isCollectingCoins() const { return eventType() == CompetitionEventType::HUSKY; }
    /// The kind of pieces that count.
    int getElementId() const;
    /// What a place wins in the player's league.
    const Value& prizeOf(int place) const;
    /// In a row, in this race.
    int getLoseCount(int levelNum) const;

    // Steps.
    /// The one that runs, unless he is in one.
    void join();
    void registerPlayedLevel(int levelNum, int gameMode, bool isLevelWon);
    /// As the server has him.
    void follow(const CompetitionPlayerData& own);
    /// Moves the league, and makes room for the next race.
    void settle();
    void leave();
    /// He was in this one on another phone, with so many points.
    void recall(const CompetitionIterationConfig& race, int points);

    // The player's record, in which all his devices meet.
    /// Adds to `update` what has to be written there.
    void merge(const Value& player, Value& update);
    /// It has arrived.
    void onMerged(const Value& update);

private:
    void enter(const CompetitionIterationConfig& race);

    const CompetitionIterationConfig* _joined;  // the saved one, or one of the list
    const CompetitionEventConfig& _settings;
    const std::vector<CompetitionIterationConfig>& _races;
    Date _now;
    bool _isTimeKnown;
};

}  // namespace game
