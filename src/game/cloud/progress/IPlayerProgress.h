#pragma once
#include <map>

#include "game/app/Framework.h"
#include "game/cloud/progress/StarScoreData.h"
#include "game/cloud/server/Parse.h"

namespace game {

/// One of the two forms in which the server keeps stars and scores. It holds nothing of the player's own:
/// what is read belongs to whoever asked.
class IPlayerProgress : public Object {
public:
    struct Stored {
        LevelsProgress levels = {};
        std::string recordId = {};  // where one record holds them all, and it is there
    };

    /// Of the current player; nothing when the server couldn't tell.
    virtual void getProgress(Callback<std::optional<Stored>> done) = 0;
    /// The current player's only when it's forced.
    void removeProgress(const std::string& playerId, bool isForced = false);

    /// Fetches what friends have scored in a level. `loaded` doesn't come after a failure.
    virtual void getProgressByLevelForPlayers(int levelIndex, const std::vector<std::string>& playerIds,
                                              Callback<> loaded) = 0;
    /// The best first; nothing until the level was fetched.
    const Value::List* getPreLoadedScoreDataByLevel(int levelIndex) const;
    void removeOtherPlayersProgress() { _friendsScores.clear(); }

protected:
    static constexpr int MOST_FRIENDS = 50;
    using Rows = const Value::List*;

    virtual void removeRecordsOf(const std::string& playerId) = 0;

    /// It answers once: with nothing when the reply isn't a list of records.
    void find(std::string_view className, const Parse::Query& query, Callback<Rows> done);
    static Value ofPlayer(const std::string& playerId);
    static Value ofPlayers(const std::vector<std::string>& playerIds);
    static void addAccepted(LevelsProgress& progress, const Value::List& items,
                            StarScoreData (*read)(const Value&));
    /// Of a friend's scores the higher one stays.
    static void addFriendsScore(Value::List& scores, const Value& player, int score);

    std::map<int, Value::List> _friendsScores;
};

}  // namespace game
