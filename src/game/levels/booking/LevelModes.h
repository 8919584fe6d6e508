#pragma once
#include <string_view>

namespace game {

/// One level in seven, past the first ones, but no lesson and none of a journey. Which one differs from
/// player to player.
bool isLevelHard(int levelNum);

/// What kind of level was played, as one number for the logs and for the streak.
class LevelModes {
public:
    enum : int {
        NormalMode = 1,
        TravelMode = 5,
        BUILD_EVENT = 21,
        BUILD_EVENT_PLUS_COMPETITION = 22,
        EXPEDITION_EVENT = 151,
        CardEvent = 210,
        CardEvent_competition = 220,
    };

    /// What sets a level of the campaign apart.
    struct Traits {
        enum LevelUp { NONE, CHEST, KEY };

        bool isHard = false, hasCandy = false, hasStreak = false;
        LevelUp levelUp = NONE;
    };
    static int ofCampaign(Traits traits);
    static bool isOfCampaign(int mode);
    /// The same level as part of the race.
    static int withCompetition(int mode, bool hasStreak);

    /// For analytics: "campaign" and 1 for a mode that nobody knows.
    static std::string_view typeOf(int mode);
    static int aliasOf(int mode);
};

}  // namespace game
