#include "game/cloud/progress/IPlayerProgress.h"

#include "game/app/AppData.h"

namespace game {

void IPlayerProgress::removeProgress(const std::string& playerId, bool isForced) {
    if (!playerId.empty() && (isForced || playerId != appData()->playerId())) removeRecordsOf(playerId);
}

const Value::List* IPlayerProgress::getPreLoadedScoreDataByLevel(int levelIndex) const {
    const auto found = _friendsScores.find(levelIndex);
    return found == _friendsScores.end() ? nullptr : &found->second;
}

void IPlayerProgress::find(std::string_view className, const Parse::Query& query, Callback<Rows> done) {
    const auto onReply = [done](const Value& reply) {
        const Value& rows = reply["results"];
        const auto hasId = [](const Value& row) { return !row["objectId"].textContent().empty(); };
        done(rows.isList() && std::ranges::all_of(rows.list(), hasId) ? &rows.list() : nullptr);
    };
    Parse::Get(className, query, on(this, onReply), on(this, [done] { done({}); }));
}

Value IPlayerProgress::ofPlayer(const std::string& playerId) {
    return Value::record({{"playerId", Parse::pointer("Player", playerId)}});
}

Value IPlayerProgress::ofPlayers(const std::vector<std::string>& playerIds) {
    Value::List pointers;
    for (const std::string& id : playerIds) pointers.push_back(Parse::pointer("Player", id));
    return Value::record({{"playerId", Value::record({{"$in", pointers}})}});
}

void IPlayerProgress::addAccepted(LevelsProgress& progress, const Value::List& items,
                                  StarScoreData (*read)(const Value&)) {
    const int maxDoneLevel = appData()->maxDoneLevel();
    for (const Value& item : items)
        if (const StarScoreData level = read(item); level.isAccepted(maxDoneLevel)) progress.push_back(level);
}

void IPlayerProgress::addFriendsScore(Value::List& scores, const Value& player, int score) {
    const auto scoreOf = [](const Value& entry) { return entry["score"].integer(); };
    const auto accountOf = [](const Value& entry) { return entry["playerId"]["fbId"]; };
    const auto known = std::ranges::find(scores, player["fbId"], accountOf);
    if (known == scores.end())
        scores.push_back(Value::record({{"score", score}, {"playerId", player}}));
    else
        (*known)["score"] = std::max(score, scoreOf(*known));
    std::ranges::sort(scores, std::greater(), scoreOf);
}

}  // namespace game
