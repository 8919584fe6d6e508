#pragma once
#include "core/Value.h"
#include "game/rewards/GiftBoosterData.h"

namespace game {

/// The items of a gift as the studio writes it, {"bomb1": 2, "diamond": 10}, in the order in which they are
/// shown.
std::vector<GiftBoosterData> parseGiftFromConfig(const core::Value& gift);

}  // namespace game
