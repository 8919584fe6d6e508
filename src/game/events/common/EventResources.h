#pragma once
#include <vector>

#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

/// The art that screens load for running events and offers, as far as it has been downloaded.
struct EventResources {
    using Sets = std::vector<ResourceLoadLibrary>;

    /// What the map and the campaign's levels show. An event's own screens pick from the others.
    static void addAll(Sets& sets);

    static void addCompetition(Sets& sets);
    static void addAvatars(Sets& sets);
    static void addSeasonPass(Sets& sets);
    static void addStorySale(Sets& sets);
};

}  // namespace game
