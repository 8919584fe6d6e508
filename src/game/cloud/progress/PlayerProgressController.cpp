/*
 * Handles progress that is stored as one record with a list of levels. getProgress hands out the
 * levels together with the record's id, and setLevelsProgress needs that same id to write over the
 * record later, so a caller reads first and passes the id back. Friends' records are read the same
 * way, and their score in one level is kept in _friendsScores.
 */
#include "game/cloud/progress/PlayerProgressController.h"

#include "core/Json.h"
#include "game/app/AppData.h"

namespace game {

namespace {

constexpr const char* ALL_LEVELS = "LevelDataShort";

}  // namespace

/// Two devices that begin at the same moment make a record each. Both count, and the first takes the result.
void PlayerProgressController::getProgress(Callback<std::optional<Stored>> done) {
    find(ALL_LEVELS, {.where = ofPlayer(appData()->playerId())}, on(this, [done](const Rows& rows) {
             if (!rows) return done({});
             Stored stored;
             // Without a record the id stays empty, and a later setLevelsProgress then makes a new
             // one.
             if (!rows->empty()) stored.recordId = rows->front()["objectId"].text();
             for (const Value& row : *rows)
                 addAccepted(stored.levels, row["progress"].list(), StarScoreData::formObject);
             done(std::move(stored));
         }));
}

void PlayerProgressController::setLevelsProgress(const Stored& progress, Callback<bool> done) {
    // The record is put together as text, for Parse::Write takes JSON as it is; the braces and
    // commas must therefore be matched by hand.
    std::string record =
        join(R"({"playerId":)", toJson(Parse::pointer("Player", appData()->playerId())), R"(,"progress":)");
    appendJson(record, progress.levels);
    record += '}';
    Parse::Write(ALL_LEVELS, std::move(record), progress.recordId, on(this, [done] { done(true); }),
                 on(this, [done] { done(false); }));
}

void PlayerProgressController::removeRecordsOf(const std::string& playerId) {
    find(ALL_LEVELS, {.where = ofPlayer(playerId)}, on(this, [](const Rows& rows) {
             if (!rows) return;
             for (const Value& row : *rows) Parse::Delete(ALL_LEVELS, row["objectId"].text());
         }));
}

void PlayerProgressController::getProgressByLevelForPlayers(int levelIndex,
                                                            const std::vector<std::string>& playerIds,
                                                            Callback<> loaded) {
    const auto onRead = [=, this, account = appData()->facebookUserId](const Rows& rows) {
        if (!rows || account != appData()->facebookUserId) return;  // they were the friends of who has left
        Value::List& scores = _friendsScores[levelIndex];
        for (const Value& row : *rows) {
            LevelsProgress levels;
            addAccepted(levels, row["progress"].list(), StarScoreData::formObject);
            // A friend's record holds many levels, so the wanted one is picked here; a friend who
            // lacks it, or has 0 points there, isn't added.
            const auto level = std::ranges::find(levels, levelIndex, &StarScoreData::l);
            if (level != levels.end() && level->sc > 0) addFriendsScore(scores, row["playerId"], level->sc);
        }
        loaded();
    };
    find(ALL_LEVELS, {.where = ofPlayers(playerIds), .limit = MOST_FRIENDS, .include = "playerId"},
         on(this, onRead));
}

}  // namespace game
