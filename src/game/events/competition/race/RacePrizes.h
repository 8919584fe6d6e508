#pragma once
#include <vector>

#include "game/app/Framework.h"

namespace game {

class BoostersModel;
struct GiftBoosterData;

/// What a place wins in the player's league. Places count from 0.
struct RacePrizes {
    static std::vector<GiftBoosterData> getPrizeByPlace(int place);
    /// Nothing for a place without a prize. The counters wait for its flight.
    static Ref<BoostersModel> grant(int place);
};

}  // namespace game
