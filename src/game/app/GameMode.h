#pragma once

namespace game {

/// What the player plays now: the levels of the map, or those of an event. It is found out anew with each
/// question.
class GameMode {
public:
    enum Mode { NORMAL = 0, TRAVEL_EVENT = 4, BUILD_EVENT = 5, EXPEDITION_EVENT = 6, CARD_EVENT = 7 };

    static Mode GetMode();

    static bool isNormal() { return GetMode() == NORMAL; }
    static bool isTravelEvent() { return GetMode() == TRAVEL_EVENT; }
    static bool isBuildEvent() { return GetMode() == BUILD_EVENT; }
    static bool isCardEvent() { return GetMode() == CARD_EVENT; }
    static bool isExpeditionEvent() { return GetMode() == EXPEDITION_EVENT; }
    /// Either form of the build event.
    static bool isUpgradeEvent() { return isBuildEvent() || isCardEvent(); }

    /// Whether the race is on. It runs beside all modes.
    static bool isCompetitionEvent();
};

}  // namespace game
