#pragma once
#include "core/Record.h"

namespace game {

/// A level that the player wants to play, and where the wish came from. For an event's own levels the number
/// is enough.
struct PreLevelData {
    enum Parent {
        NONE = -1,
        COMPLETE,  // the dialog of the level before
        COLLECTIBLES,
        LEVEL_PACK,
        NO_CANDIES_DIALOG,
        AGAIN,  // it was played just now
    };

    int levelNum = -1;
    int dialogParent = NONE;
    bool fromXmasToy = false, isCloseLocked = false;

    static constexpr auto fields = core::record<&PreLevelData::levelNum, &PreLevelData::dialogParent,
                                                &PreLevelData::fromXmasToy, &PreLevelData::isCloseLocked>();
};

}  // namespace game
