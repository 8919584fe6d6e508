/*
 * Turns the server's record into a configuration, or into nothing, so that a caller can keep the
 * one it has.
 */
#include "game/wallet/TimeBoostersEventConfig.h"

#include <algorithm>

namespace game {

namespace {

constexpr size_t FEWEST_OFFERS = 3;

bool hasAll(const core::Value& record, std::initializer_list<std::string_view> keys) {
    return std::ranges::none_of(keys, [&](std::string_view key) { return record[key].isNone(); });
}

}  // namespace

std::optional<TimeBoostersEventConfig> TimeBoostersEventConfig::parse(const core::Value& raw) {
    if (!hasAll(raw, {"enabled", "availableFromLevel", "purchaseData"})) return {};
    TimeBoostersEventConfig config{raw["enabled"].flag(), raw["availableFromLevel"].integer(), {}};
    for (const core::Value& entry : raw["purchaseData"].list()) {
        const TimeBoosterPurchaseData offer{entry["boosterType"].integer(), entry["price"].integer(),
                                            entry["amount"].integer()};
        // An offer may cost nothing but must contain at least one booster. A bad entry is skipped
        // without rejecting the others.
        if (hasAll(entry, {"boosterType", "price", "amount"}) && offer.price >= 0 && offer.amount >= 1)
            config.purchaseData.push_back(offer);
    }
    // Skipped entries don't count: of four offers, two with amount 0 leave two, and the whole
    // record is refused.
    if (config.purchaseData.size() < FEWEST_OFFERS) return {};
    return config;
}

}  // namespace game
