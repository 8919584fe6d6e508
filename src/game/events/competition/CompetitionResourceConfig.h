#pragma once
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// Not built yet: the pictures of the race: all of them, or the few that its icon needs.
struct CompetitionResourceConfig {
    bool isShortConfig = false;

    ResourceLoadLibrary getUIResourcesLibrary() const {
        if (isShortConfig)
            return ResourceMapper::createInstalledLibrary("shortCompetition", "libraryCompetitionShort");
        return ResourceMapper::createBundleLibrary("leaderboard", "leaderBoard", "libraryLB");
    }
};

}  // namespace game
