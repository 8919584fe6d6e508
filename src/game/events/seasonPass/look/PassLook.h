#pragma once
#include "game/kit/texts/Language.h"
#include "game/names/ArtName.h"
#include "game/rewards/GiftBoosterData.h"

namespace game {

/// All in which the two seasons differ, the hare's spring and the dragon's lanterns. The rest is their art,
/// which bears the same names.
struct PassLook {
    std::string_view typeId;  // as configurations call it
    AvatarRewardType avatar;

    MovieName icon;
    struct Badge {
        int points;
        StaticMovieName picture;
    };
    Badge badges[4];  // what a win brings; the first for any other number

    TextKey name, welcome, firstLesson, notYet, completed, finished, unclaimed;
    uint32_t shade;  // below white letters
    uint32_t titleEdge;
    bool hasLanterns;
    bool isBarHasty;  // it fills from the start in half the time, and waits for no parcel

    StaticMovieName badgeFor(int points) const;
    /// Nothing for a look that nobody has drawn.
    static const PassLook* find(std::string_view typeId);
};

}  // namespace game
