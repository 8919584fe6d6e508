#pragma once
#include <limits>

#include "core/Record.h"

namespace game {

/// What the leaderboard remembers of the player.
struct LeaderBoardSavableData {
    bool changeNameShowed = false;
    int previousPlace = std::numeric_limits<int>::max();  // none yet
    std::string playerRecordId;

    static constexpr auto fields =
        core::record<&LeaderBoardSavableData::changeNameShowed, &LeaderBoardSavableData::previousPlace,
                     &LeaderBoardSavableData::playerRecordId>();
};

}  // namespace game
