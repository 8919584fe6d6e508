#pragma once
#include "game/names/TextKey.h"
#include "platform/Stores.h"

namespace game {

/// Warns the player when the device has hardly any room for what the game saves. It never stops a save.
class FreeSpaceManager {
public:
    static constexpr double LOW_SPACE_THRESHOLD_BYTES = 200 * 1024 * 1024;

    static bool isSpaceLow();
    static bool isSpaceLowForSO(const platform::Store* store);

    /// Before something is written: a store, or a file of so many bytes.
    static void check(const platform::Store* store = nullptr);
    static void checkAvailableSpaceForSaveObject(double size);
    /// After a save that has failed. The player hears of it no more often than of a full device.
    static void tellOfFailure();

    /// What the warning says, and how long it leaves the player alone afterwards: an hour unless told
    /// otherwise.
    static void setLocalization(TextKey textId);
    static void setTimes(double seconds);
};

}  // namespace game
