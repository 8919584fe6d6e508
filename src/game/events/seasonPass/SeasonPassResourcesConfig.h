#pragma once
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// Not built yet: the pictures of the season pass, for each of its looks.
struct SeasonPassResourcesConfig {
    static ResourceLoadLibrary createUIResource(const std::string& typeId) {
        return ResourceMapper::createBundleLibrary("season_pass/" + typeId, typeId + "_ui", typeId + "_ui");
    }
};

}  // namespace game
