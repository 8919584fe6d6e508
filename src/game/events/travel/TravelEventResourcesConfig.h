#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

/// Not built yet: the pictures of the journey. So far it has none of its own.
struct TravelEventResourcesConfig {
    static ResourceLoadLibrary createResourceForUI() { return {.objectName = "locations_ui"}; }
};

}  // namespace game
