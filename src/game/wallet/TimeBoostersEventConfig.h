#pragma once
#include <optional>
#include <vector>

#include "core/Value.h"

namespace game {

struct TimeBoosterPurchaseData {
    int boosterType = 0, price = 12, amount = 3;
};

/// From which level on boosters are taken into a level, and what they cost.
struct TimeBoostersEventConfig {
    bool enabled = true;
    int availableFromLevel = 15;
    std::vector<TimeBoosterPurchaseData> purchaseData = {{0}, {1}, {2}};

    /// Of the server's record. Nothing if a key is missing, or fewer than three of its offers make sense.
    static std::optional<TimeBoostersEventConfig> parse(const core::Value& raw);
};

}  // namespace game
