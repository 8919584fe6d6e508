#pragma once

namespace game {

/// The player's two switches. Both save.
struct AudioSettings {
    static void switchMusic();
    static void switchSound();
};

}  // namespace game
