#include "game/cloud/progress/BothScoresController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/progress/BestOfBoth.h"

namespace game {

void BothScoresController::read() {
    if (appData()->playerId().empty()) return;
    _current->getProgress(_queue->reply<std::optional<Stored>>([this](const std::optional<Stored>& stored) {
        if (!stored) return onUnread();
        if (appData()->isOldLevelDataSynced)
            merge(*stored, false);
        else
            addLegacy(*stored);
    }));
}

/// A new phone shows an empty map until it knows.
void BothScoresController::onUnread() {
    if (appData()->getTotalStarCount() == 0) app()->cloudManager->syncAgainSoon();
}

void BothScoresController::addLegacy(const Stored& stored) {
    _legacy->getProgress(_queue->reply<std::optional<Stored>>([=, this](const std::optional<Stored>& old) {
        if (!old) return onUnread();
        if (old->levels.empty()) leaveLegacyBehind();
        Stored both = stored;
        both.levels.insert(both.levels.end(), old->levels.begin(), old->levels.end());
        merge(both, stored.levels.empty());
    }));
}

void BothScoresController::merge(const Stored& stored, bool isUploadNeeded) {
    BestOfBoth best(stored.levels, appData()->scores, appData()->stars);
    if (best.hasRaisedDevice) {
        appData()->write();
        starsUpdatedEvent.dispatch();
    }
    if (best.levels.empty() || !(isUploadNeeded || best.isServerBehind)) return;
    _current->setLevelsProgress({std::move(best.levels), stored.recordId},
                                _queue->reply<bool>([](bool isStored) {
                                    if (isStored) leaveLegacyBehind();
                                }));
}

void BothScoresController::leaveLegacyBehind() {
    appData()->isOldLevelDataSynced = true;
    appData()->write();
}

}  // namespace game
