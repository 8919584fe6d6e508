#pragma once
#include "game/mobile/updates/UpdateCheck.h"

namespace game {

/// Whether to tell the player of a newer version.
class UpdateDialogResolver {
public:
    /// The last that was announced in this run.
    static Update& update();

    /// Not of one that the player has put off, and not on a system too old to install it.
    static bool shouldBeShown();
    /// The map is interrupted only for one that is a must.
    static bool forbidDialogShow() { return !update().isUpdateForced || !shouldBeShown(); }
};

}  // namespace game
