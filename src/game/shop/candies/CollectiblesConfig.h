#pragma once
#include <vector>

#include "game/app/saves/GiftData.h"

namespace game {

/// The three presents that candies buy.
struct CollectiblesConfig {
    static constexpr int PRICE_COUNT[] = {5, 15, 25};

    /// What one holds now: while no collection runs, candies take the place of its items.
    static std::vector<GiftData> getGiftsData(int index);
};

}  // namespace game
