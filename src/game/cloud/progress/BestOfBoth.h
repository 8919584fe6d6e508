#pragma once
#include "game/cloud/progress/StarScoreData.h"

namespace game {

/// The server's levels and the device's in one: of each level the higher score, and the more stars.
struct BestOfBoth {
    /// Raises the device's two lists, which have an entry for each level. What the server has of levels that
    /// they lack is handed on as it came.
    BestOfBoth(const LevelsProgress& server, std::vector<int>& scores, std::vector<int>& stars);

    LevelsProgress levels;
    bool hasRaisedDevice = false, isServerBehind = false;
};

}  // namespace game
