#pragma once
#include "game/app/LevelPackInitData.h"

namespace game {

/// How often the map lets offers and reminders bother the player. Those that take something note that it was
/// shown, and save.
struct MapRules {
    static bool isStanding(const LevelPackInitData& visit) { return !visit.moving; }
    static bool isAtTheEnd(const LevelPackInitData& visit) { return visit.isFinalLevel; }
    static bool isAfterWin(const LevelPackInitData& visit) { return visit.afterComplete; }

    /// Once when the pot is new, once when it is half full, and once a day while it is full.
    static bool takePotNotice(const LevelPackInitData& visit);
    static bool isPushPromptDue(const LevelPackInitData& visit);
    static bool isSocialInvitationDue(const LevelPackInitData& visit);
};

}  // namespace game
