/*
 * Decides which race counts for a player and takes him through it: joining or recalling, following
 * the server's standing, settling, and merging with his record. Questions read the progress, the
 * list of races and the time; steps change only the progress and the pointer to the joined race,
 * until keepIn writes both back. A joined race shuts out others until it is left.
 */
#include "game/events/competition/race/RaceRun.h"

#include "game/app/GameMode.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/competition/race/Standings.h"

namespace game {

void RaceRun::keepIn(CompetitionSaveData& saved) const {
    // After leave this copies the empty race, so the save forgets the old one together with its
    // progress.
    saved.iterationConfig = *_joined;
    saved.progressData = progress;
}

// ---- what is on

bool RaceRun::isOver() const {
    // While the time is unknown, only the saved flag can end a race.
    return progress.iterationInFinalizationProcess || (_isTimeKnown && _joined->isOver(_now));
}

const CompetitionIterationConfig* RaceRun::config() const {
    // An ended race gives null here instead of the next one, which can't be joined before this one
    // is settled.
    if (hasJoined()) return isOver() ? nullptr : _joined;
    // A settled race may still be running by the clock; passing over it keeps the player from
    // joining it twice.
    const auto running = std::ranges::find_if(
        _races, [this](const auto& race) { return race.isOn(_now) && !progress.hasSettled(race.eventId); });
    return running == _races.end() ? nullptr : &*running;
}

const CompetitionIterationConfig* RaceRun::nextConfig() const {
    // The first hit is the nearest race only as long as the list is ordered by start.
    const auto next = std::ranges::find_if(_races, [this](const auto& race) { return race.startAt > _now; });
    return next == _races.end() ? nullptr : &*next;
}

const CompetitionIterationConfig* RaceRun::forgottenConfig() const {
    if (hasJoined() || !_isTimeKnown) return nullptr;
    // Searched from the back, and only the last ended race is judged: if that one is settled,
    // older ones aren't looked at.
    const auto last = std::ranges::find_if(_races.rbegin(), _races.rend(),
                                           [this](const auto& race) { return race.isOver(_now); });
    return last == _races.rend() || progress.hasSettled(last->eventId) ? nullptr : &*last;
}

Span RaceRun::getTimeBeforeEnd() const { return config() ? config()->endAt - _now : Span(); }

std::string RaceRun::eventType() const {
    if (hasJoined()) return progress.eventType;
    return config() ? config()->eventType : std::string(CompetitionEventType::SLIME);
}

int RaceRun::getElementId() const {
    if (hasJoined() && progress.elementId > 0) return progress.elementId;
    return config() ? config()->elementType : 1;
}

const Value& RaceRun::prizeOf(int place) const {
    static const Value NONE;
    // The joined race is asked directly, since config gives null once it is over, just when prizes
    // are due.
    const CompetitionIterationConfig* race = hasJoined() ? _joined : config();
    return race ? race->prizeOf(progress.currentLeague, place) : NONE;
}

// ---- while it runs

void RaceRun::join() {
    if (!canJoin()) return;
    enter(*config());
    // Has to follow enter, which sets the event type that isCollectingCoins reads.
    if (!isCollectingCoins()) ++progress.iterationsCounter;
}

void RaceRun::enter(const CompetitionIterationConfig& race) {
    // Only the address is kept, so the race has to outlive this run or be saved by keepIn before.
    _joined = &race;
    progress.currentIterationId = race.eventId;
    progress.iterationActivated = true;
    progress.elementId = race.elementType;
    progress.eventType = race.eventType;
}

void RaceRun::registerPlayedLevel(int levelNum, int gameMode, bool isLevelWon) {
    auto& played = progress.playedLevelData;
    auto level = std::ranges::find_if(played, [&](const CompetitionPlayedLevelData& known) {
        return known.levelNum == levelNum && known.gameMode == gameMode;
    });
    if (level == played.end()) {
        if (isLevelWon) return;
        // Inserting may move the rows, so the iterator is taken anew from the result.
        level = played.insert(level, {levelNum, gameMode, 0});
    }
    // Two losses, a win and a loss count 1, 2, 0, 1.
    level->looseCount = isLevelWon ? 0 : level->looseCount + 1;
}

int RaceRun::getLoseCount(int levelNum) const {
    for (const CompetitionPlayedLevelData& level : progress.playedLevelData)
        if (level.levelNum == levelNum && level.gameMode == GameMode::NORMAL) return level.looseCount;
    return 0;
}

/// Points never fall: the answer may be older than the last win.
void RaceRun::follow(const CompetitionPlayerData& own) {
    progress.grabbedCount = std::max(progress.grabbedCount, own.collected);
    progress.currentLeague = std::clamp(own.league, 1, CompetitionSettings::LEAGUES);
    progress.group = own.group;
    // The old place moves to previousPlace in the same step; after the first answer that is still
    // -1.
    progress.previousPlace = std::exchange(progress.currentPlace, own.index);
}

// ---- the end

/// The player's record hears of it.
void RaceRun::settle() {
    // The league and the race's id are taken first, because leave resets the place and the id. The
    // league, the settled races and the unsent flag are among the fields that survive it.
    progress.currentLeague = leagueAfter(progress.currentLeague, progress.currentPlace, _settings);
    progress.noteSettled(progress.currentIterationId);
    progress.isResultUnsent = true;
    leave();
}

void RaceRun::leave() {
    static const CompetitionIterationConfig NONE;
    progress.resetCurrentEventIteration();
    _joined = &NONE;
}

void RaceRun::recall(const CompetitionIterationConfig& race, int points) {
    if (hasJoined() || progress.hasSettled(race.eventId)) return;
    enter(race);
    progress.grabbedCount = points;
}

/// Of two devices one settles a race. Its league holds until a later race has moved it on.
void RaceRun::merge(const Value& player, Value& update) {
    // Remembered before the record's races are mixed in, to see whether it knows a later one. With
    // 7 as the last here, a record with 5 and 6 leaves 7 and the unsent league is written; a
    // record with 8 makes it 8, and the record's league is taken.
    const int before = progress.settledRace();
    for (const Value& race : player["settledRaces"].list())
        if (const auto id = countIn(race)) progress.noteSettled(*id);
    // Another device has settled it, so it is left without moving the league a second time.
    if (hasJoined() && progress.hasSettled(progress.currentIterationId)) leave();
    if (progress.isResultUnsent && before == progress.settledRace()) {
        update["leagueId"] = progress.currentLeague;
        update["settledRaces"] = Value::List(progress.settledRaces.begin(), progress.settledRaces.end());
        return;
    }
    if (const auto league = countIn(player["leagueId"], CompetitionSettings::LEAGUES); league && *league > 0)
        progress.currentLeague = *league;
}

void RaceRun::onMerged(const Value& update) {
    const Value::List& settled = update["settledRaces"].list();
    // If another race was settled while the update was under way, the last ids differ and the flag
    // stays for the next merge.
    if (!settled.empty() && settled.back().integer() == progress.settledRace())
        progress.isResultUnsent = false;
}

}  // namespace game
