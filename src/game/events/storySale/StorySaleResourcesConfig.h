#pragma once
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// Not built yet: the pictures of each story that is sold.
struct StorySaleResourcesConfig {
    static ResourceLoadLibrary createUIResource(const std::string& typeId) {
        return ResourceMapper::createBundleLibrary("story_sale/" + typeId, typeId + "_ui", typeId + "_ui");
    }
};

}  // namespace game
