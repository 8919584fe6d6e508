#pragma once

namespace game {

/// Whether the device has room for what the game saves.
class FreeSpaceManager {
public:
    static constexpr double LEAST_BYTES = 200 * 1024 * 1024;

    static bool isSpaceLow();
};

}  // namespace game
