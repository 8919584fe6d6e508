/*
 * Remembers the level that a player in the experiment left, and decides whether Play goes on with
 * it.
 */
#include "game/levels/FTUEManager.h"

#include "game/analytics/ABTestManager.h"
#include "game/app/GamePlayConfig.h"

namespace game {

bool FTUEManager::abTestAvailable() const { return app()->abTestManager->getGroupForTest("FTUE1") > 0; }

bool FTUEManager::autoStartAvailable() const {
    return abTestAvailable() && data().maxDoneLevel() < GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL &&
           uncompletedLevel;
}

void FTUEManager::saveUncompletedPreLevelData(const std::optional<PreLevelData>& level) {
    // At exactly the limit this still saves, though `autoStartAvailable` already says no.
    if (!abTestAvailable() || data().maxDoneLevel() > GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL) return;
    // An empty level clears the note, and that is saved too.
    uncompletedLevel = level;
    // Wherever it was started: later it begins as if from the map.
    if (uncompletedLevel) uncompletedLevel->dialogParent = PreLevelData::LEVEL_PACK;
    data().write();
}

}  // namespace game
