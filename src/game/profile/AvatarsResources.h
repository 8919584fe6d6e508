#pragma once
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// Not built yet: the avatars' pictures, for every screen that shows some.
struct AvatarsResources {
    static ResourceLoadLibrary createResources() {
        return ResourceMapper::createInstalledLibrary("avatars", "avatars");
    }
};

}  // namespace game
