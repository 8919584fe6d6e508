/*
 * Handles progress that is stored as one record for each level: it reads a player's records,
 * deletes them, collects friends' scores and builds a record for a batch. The three queries go
 * through find of the base class, and their replies arrive later in lambdas. Friends' scores end
 * up in _friendsScores, which the base class owns.
 */
#include "game/cloud/progress/OldPlayerProgressController.h"

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

namespace {

constexpr const char* ONE_LEVEL = "LevelData";
constexpr int MOST_OLD_LEVELS = 5000;

}  // namespace

void OldPlayerProgressController::getProgress(Callback<std::optional<Stored>> done) {
    const auto onRead = [done](const Rows& rows) {
        // Null rows mean that the reply was no list, and are passed on as no answer; an empty list
        // goes on and gives a Stored without levels.
        if (!rows) return done({});
        Stored stored;
        addAccepted(stored.levels, *rows, StarScoreData::formOldDataObject);
        done(std::move(stored));
    };
    find(ONE_LEVEL, {.where = ofPlayer(appData()->playerId()), .limit = MOST_OLD_LEVELS}, on(this, onRead));
}

void OldPlayerProgressController::removeRecordsOf(const std::string& playerId) {
    const auto onRead = [](const Rows& rows) {
        if (!rows) return;
        Value::List requests;
        // The deletions go out in one batch instead of a call for each level.
        for (const Value& row : *rows)
            requests.push_back(Parse::batchDelete(ONE_LEVEL, row["objectId"].text()));
        ParseDB::runBatchRequests(requests);
    };
    find(ONE_LEVEL, {.where = ofPlayer(playerId), .limit = MOST_OLD_LEVELS}, on(this, onRead));
}

void OldPlayerProgressController::getProgressByLevelForPlayers(int levelIndex,
                                                               const std::vector<std::string>& playerIds,
                                                               Callback<> loaded) {
    const auto onRead = [=, this](const Rows& rows) {
        if (!rows) return;
        Value::List& scores = _friendsScores[levelIndex];
        for (const Value& row : *rows)
            addFriendsScore(scores, row["playerId"], StarScoreData::formOldDataObject(row).sc);
        loaded();
    };
    Value where = ofPlayers(playerIds);
    where["num"] = levelIndex;
    // The level is part of the query, and the order puts the highest score first: when more than
    // 50 records match, the lowest are left out.
    find(ONE_LEVEL, {.where = where, .limit = MOST_FRIENDS, .include = "playerId", .order = "-score"},
         on(this, onRead));
}

Value OldPlayerProgressController::createBatchRequestForLevelData(std::string_view itemId, int num, int score,
                                                                  int stars) {
    const Value record = Value::record({{"playerId", Parse::pointer("Player", appData()->playerId())},
                                        {"num", num},
                                        {"score", score},
                                        {"stars", stars},
                                        {"version", Config::CONFIG().version}});
    return Parse::batchWrite(ONE_LEVEL, record, itemId);
}

}  // namespace game
