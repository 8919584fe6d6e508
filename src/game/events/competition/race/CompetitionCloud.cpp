#include "game/events/competition/race/CompetitionCloud.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/competition/CompetitionManager.h"

namespace game {

namespace {

CompetitionProgressData& progress() { return CompetitionManager::getInstance()->progressData(); }

/// A group that lacks the player, who has points.
CompetitionPlayerData ownRow() {
    CompetitionPlayerData own;
    own.playerId = appData()->playerId();
    own.isYou = true;
    own.index = progress().currentPlace;
    own.collected = own.score = progress().grabbedCount;
    own.league = progress().currentLeague;
    own.group = progress().group;
    own.avatarData = progress().avatarData;
    return own;
}

}  // namespace

Value CompetitionCloud::request(int limit) {
    Value data = Value::record({{"playerId", appData()->playerId()},
                                {"playerName", appData()->userName()},
                                {"facebookId", appData()->facebookUserId},
                                {"eventId", progress().currentIterationId},
                                {"collected", progress().grabbedCount},
                                {"league", progress().currentLeague},
                                {"group", progress().group},
                                {"level", CompetitionManager::getInstance()->levelEventStartedAt()},
                                {"avatarSelected", appData()->selectedAvatarId},
                                {"limit", limit}});
    if (progress().avatarData) data["avatarData"] = toValue(*progress().avatarData);
    return data;
}

void CompetitionCloud::update(int limit, Callback<bool> done) {
    if (done) _askers.push_back(std::move(done));
    const Question question{appData()->playerId(), progress().currentIterationId, ++_lastNumber,
                            CompetitionManager::getInstance()->getNowTime()};
    if (question.player.empty()) return answer(question, false);
    app()->parseDB->updateCompetition(request(limit),
                                      on(this, [=, this](const Value& reply) { onReply(question, reply); }),
                                      on(this, [=, this] { answer(question, false); }));
}

void CompetitionCloud::onReply(const Question& question, const Value& reply) {
    const bool isOurs =
        question.player == appData()->playerId() && question.race == progress().currentIterationId;
    const Value& result = reply["result"];
    if (question.number != _lastNumber || !isOurs) return answer(question, false);
    if (result["error"].integer() == 1) raceIsUnknown.dispatch();
    if (result.list().empty()) return answer(question, false);

    CompetitionPlayers players;
    for (const Value& row : result.list())
        if (row.isRecord()) players.push_back(CompetitionPlayerData::fromObject(row));
    if (!ownRowIn(players) && progress().grabbedCount > 0) players.push_back(ownRow());
    _leaders = {question.race, question.time, std::move(players)};
    answer(question, true);
}

/// Who has asked a question that was overtaken hears of the newer one's answer.
void CompetitionCloud::answer(const Question& question, bool hasCome) {
    if (question.number != _lastNumber) return;
    for (const auto& asker : std::exchange(_askers, {})) asker(hasCome);
}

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
