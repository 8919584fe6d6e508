/*
 * Talks to the server about races: it fetches their list, reports the player's points and takes in
 * the standings that come back. Each update() gets a new number, and only the reply to the latest
 * one can change the standings or answer those who wait. Replies are also compared with the player
 * and race of the moment, because both may have changed on the way. New data is stored before its
 * event is sent, so listeners already find it in races() or leaders().
 */
#include "game/events/competition/race/CompetitionCloud.h"

#include "core/Log.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/competition/level/CompetitionLevelManager.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

constexpr int EVERYBODY = 1000;  // in the group of a league that has no settings

const CompetitionProgressData& progress() { return competitionData().progressData; }

/// A group that lacks the player, who has points.
CompetitionPlayerData ownRow() {
    CompetitionPlayerData own;
    own.playerId = appData()->playerId();
    own.isYou = true;
    own.index = progress().currentPlace;
    // Both counts are the player's own points, and the place is the last one known, not one worked
    // out from the group that has just come.
    own.collected = own.score = progress().grabbedCount;
    own.league = progress().currentLeague;
    own.group = progress().group;
    own.avatarData = progress().avatarData;
    return own;
}

}  // namespace

void CompetitionCloud::fetchRaces() {
    // The exchange sets the flag and tells what it was, so a second call during a request does
    // nothing. Success and failure both have to clear it, or the list could never be fetched
    // again. After a failure the old list stays and racesCame is not sent.
    if (std::exchange(_isFetching, true)) return;
    Parse::Get("CompetitionConfig", {.limit = 1000},
               on(this, [this](const Value& reply) { onRaces(reply["results"]); }),
               on(this, [this] { _isFetching = false; }));
}

void CompetitionCloud::onRaces(const Value& rows) {
    _isFetching = false;
    _races = getValidConfigList(rows);
    // An empty reply is no reason to warn; rows of which none is left are. In both cases the list
    // is replaced and racesCame is sent.
    if (_races.empty() && !rows.list().empty()) log(Level::WARNING, "None of the races can be used");
    racesCame.dispatch();
}

// ---- points and standings

Value CompetitionCloud::request() {
    const CompetitionLeagueConfig* league = competitionData().eventConfig.league(progress().currentLeague);
    Value data = Value::record({{"playerId", appData()->playerId()},
                                {"playerName", appData()->userName()},
                                {"facebookId", appData()->facebookUserId},
                                {"eventId", progress().currentIterationId},
                                {"collected", progress().grabbedCount},
                                {"league", progress().currentLeague},
                                {"group", progress().group},
                                {"level", progress().levelEventStarted},
                                {"avatarSelected", appData()->selectedAvatarId},
                                {"limit", league ? league->groupMaxCount : EVERYBODY}});
    if (progress().avatarData) data["avatarData"] = toValue(*progress().avatarData);
    return data;
}

void CompetitionCloud::update(Callback<bool> done) {
    // Stored before any way out, so that this asker is answered too. If question 4 is still open,
    // this call makes question 5, and its answer goes to the askers of both.
    if (done) _askers.push_back(std::move(done));
    const Question question{appData()->playerId(), progress().currentIterationId, ++_lastNumber,
                            serverTime()};
    // Without a player nothing is sent, and everybody who waits hears false at once, before
    // update() returns.
    if (question.player.empty()) return answer(question, false);
    CompetitionLevelManager::checkLevelStartedAt(1);
    app()->parseDB->updateCompetition(request(),
                                      on(this, [=, this](const Value& reply) { onReply(question, reply); }),
                                      on(this, [=, this] { answer(question, false); }));
}

void CompetitionCloud::onReply(const Question& question, const Value& reply) {
    const bool isOurs =
        question.player == appData()->playerId() && question.race == progress().currentIterationId;
    const Value& result = reply["result"];
    // An overtaken question ends here silently, as answer() ignores its number. The latest one,
    // when it is for another player or race, tells its askers false.
    if (question.number != _lastNumber || !isOurs) return answer(question, false);
    if (result["error"].integer() == 1) raceIsUnknown.dispatch();
    if (result.list().empty()) return answer(question, false);

    CompetitionPlayers players;
    for (const Value& row : result.list())
        if (row.isRecord()) players.push_back(CompetitionPlayerData::fromObject(row));
    // The server's group may lack the player. The row is added at the end, whatever its place, and
    // only for a player with points.
    if (!ownRowIn(players) && progress().grabbedCount > 0) players.push_back(ownRow());
    // The time is that of the question, not of the reply, so the age of the standings includes the
    // way there and back.
    _leaders = {question.race, question.time, std::move(players)};
    standingsCame.dispatch();
    answer(question, true);
}

/// Who has asked a question that was overtaken hears of the newer one's answer.
void CompetitionCloud::answer(const Question& question, bool hasCome) {
    if (question.number != _lastNumber) return;
    // The list is emptied before the first call, so an asker may call update() again from its
    // callback: it joins a new list and doesn't disturb this loop.
    for (const auto& asker : std::exchange(_askers, {})) asker(hasCome);
}

// Unlike update(), this doesn't promise an answer: found isn't called without a player, after a
// failure, or when the player has changed meanwhile.
void CompetitionCloud::getCloudProgress(int race, Callback<Value> found) {
    const std::string player = appData()->playerId();
    if (player.empty()) return;
    app()->parseDB->competitionFindPlayerProgress(Value::record({{"playerId", player}, {"eventId", race}}),
                                                  on(this,
                                                     [=](const Value& reply) {
                                                         if (player == appData()->playerId())
                                                             found(reply["result"]);
                                                     }),
                                                  {});
}

}  // namespace game
