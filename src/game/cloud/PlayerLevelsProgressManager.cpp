/*
 * Passes requests for stars and scores on to the BothScoresController that build() makes, so
 * build() must have run before any other method. Syncing goes to the controller itself, the rest
 * to whatever its current() returns at that moment.
 */
#include "game/cloud/PlayerLevelsProgressManager.h"

#include "game/cloud/progress/BothScoresController.h"

namespace game {

void PlayerLevelsProgressManager::build() {
    _scores = make<BothScoresController>();
    // Passed on as this object's own event, so listeners needn't know the controller.
    _scores->starsUpdatedEvent.addListener(on(this, [this] { starsUpdatedEvent.dispatch(); }));
}

void PlayerLevelsProgressManager::syncScores() { _scores->getProgress(); }

void PlayerLevelsProgressManager::removeLevelData(const std::string& playerId, bool isForced) {
    _scores->current()->removeProgress(playerId, isForced);
}

void PlayerLevelsProgressManager::getScoresByLevelNumWithinFriends(int levelIndex,
                                                                   const std::vector<std::string>& playerIds,
                                                                   Callback<> loaded) {
    _scores->current()->getProgressByLevelForPlayers(levelIndex, playerIds, std::move(loaded));
}

Value::List PlayerLevelsProgressManager::getPreLoadedScoreDataByLevel(int levelIndex) const {
    // Null when there is nothing for the level. Callers get an empty list then, and otherwise
    // their own copy.
    const Value::List* scores = _scores->current()->getPreLoadedScoreDataByLevel(levelIndex);
    return scores ? *scores : Value::List();
}

void PlayerLevelsProgressManager::removeFriendsProgress() {
    _scores->current()->removeOtherPlayersProgress();
}

}  // namespace game
