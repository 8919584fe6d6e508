#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

class BothScoresController;

/// The player's stars and scores on the server, and those of friends. Levels are counted from 0.
class PlayerLevelsProgressManager : public Object {
public:
    /// Both sides end with the best of both. Ask once the highest level done is the server's.
    void syncScores();
    /// For a player who has just been made: he has nothing, so all that the device knows goes up.
    void uploadProgressToServer() { syncScores(); }
    /// The current player's own only go when it's forced.
    void removeLevelData(const std::string& playerId, bool isForced = false);

    /// `loaded` only comes when they are there.
    void getScoresByLevelNumWithinFriends(int levelIndex, const std::vector<std::string>& playerIds,
                                          Callback<> loaded = {});
    /// As far as they have come, the best first: {score, playerId: the friend's record}.
    Value::List getPreLoadedScoreDataByLevel(int levelIndex) const;
    void removeFriendsProgress();

    EventSender<> starsUpdatedEvent{this};  // the server had better ones

protected:
    void build() override;

private:
    Ref<BothScoresController> _scores;
};

}  // namespace game
