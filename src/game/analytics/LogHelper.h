#pragma once
#include "game/analytics/CommonLogger.h"
#include "game/app/Framework.h"

namespace game {

/// Not built yet: what records of the player's actions have in common.
class LogHelper : public Object {
public:
    int lastPlayedLevel = 0;
    int getLastLevelMode() { return 0; }
    /// Some levels are milestones.
    void normalLevelWon() {}
    void openCandyGift(int /*candyChestId*/) {}

    /// One of the four below the board.
    void boosterUsed(std::string_view bonusName) { CommonLogger::logBoosterUsed(bonusName); }
};

}  // namespace game
