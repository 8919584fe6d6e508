#pragma once
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// The sets of the winged chest.
struct LevelUpArt {
    static ResourceLoadLibrary mapSet() {
        return ResourceMapper::createInstalledLibrary("chest_map");
    }
    static ResourceLoadLibrary dialogSet() {
        return ResourceMapper::createInstalledLibrary("chest_ui");
    }
};

}  // namespace game
