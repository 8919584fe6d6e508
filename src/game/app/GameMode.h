#pragma once

namespace game {

/// What the player plays now: the levels of the map, or those of an event. It is the screen's, see
/// `Screen::gameMode`.
class GameMode {
public:
    enum Mode { NORMAL = 0, TRAVEL_EVENT = 4, BUILD_EVENT = 5, EXPEDITION_EVENT = 6, CARD_EVENT = 7 };

    static Mode GetMode();
    /// For the change of screens.
    static void set(Mode mode);

    static bool isNormal() { return GetMode() == NORMAL; }
    static bool isTravelEvent() { return GetMode() == TRAVEL_EVENT; }
    static bool isBuildEvent() { return GetMode() == BUILD_EVENT; }
    static bool isCardEvent() { return GetMode() == CARD_EVENT; }
    static bool isExpeditionEvent() { return GetMode() == EXPEDITION_EVENT; }
    /// Either form of the build event.
    static bool isUpgradeEvent() { return isBuildEvent() || isCardEvent(); }

    /// The level of the campaign that is chosen or played: it may be hard, a lesson, or hold a candy. 0 where
    /// an event's own levels are played, for `appData()->levelNum` is one of those there.
    static int campaignLevel();
    /// Whether the player has what comes with that level of the campaign. In an event's levels it is all
    /// there.
    static bool hasFromLevel(int level) { return !isNormal() || campaignLevel() >= level; }
};

}  // namespace game
