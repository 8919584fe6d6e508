#pragma once
#include <vector>

#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

/// The art that screens load for running events and offers, as far as it has been downloaded.
struct EventResources {
    static std::vector<ResourceLoadLibrary> ofMap();
};

}  // namespace game
