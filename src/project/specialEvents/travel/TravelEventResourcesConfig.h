/*
 * Tells the loader where the journey's interface pictures are; the atlas path still holds the mark
 * {0}, to be filled in before use.
 */
#pragma once
#include "project/managers/resources/ResourceLoadLibrary.h"

namespace game {

/// The pictures of the journey.
struct TravelEventResourcesConfig {
    static ResourceLoadLibrary createResourceForUI() {
        return {.atlasPath = "assets/{0}x/travel/locations/ui/",
                .frondelLibraries = {{"ui_lib", "assets/travel/ui_lib.json", "locations_ui"}}};
    }
};

}  // namespace game
