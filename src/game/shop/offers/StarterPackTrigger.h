#pragma once
#include <optional>

#include "core/Record.h"
#include "game/shop/products/IAPItemData.h"

namespace game {

/// What raises a starter pack of group B: a level ends in a certain way, and the player is short of
/// something. Its name says both: "fail_", "fail_spend_" or "win_spend_", then "d_" and what is scarce.
struct StarterPackTrigger {
    int id = 0;  // of several that are satisfied the highest wins
    std::string triggerStringID;
    int deficit = 0;                     // so many are too few
    std::vector<int> propositionGroups;  // the pack is one of these

    static constexpr auto fields =
        core::record<core::Named<"TriggerID", &StarterPackTrigger::id>,
                     core::Named<"description", &StarterPackTrigger::triggerStringID>,
                     core::Named<"deficitValue", &StarterPackTrigger::deficit>,
                     core::Named<"groups", &StarterPackTrigger::propositionGroups>>();
    /// Nothing without a name or groups.
    static std::optional<StarterPackTrigger> fromConfig(const core::Value& raw);

    bool isSatisfied(bool isWin, bool hasSpent, const IAPItemData& owned) const;

    static bool isKnown(std::string_view name);
    /// The player has lost a level, and has spent something in it: no moment for one more dialog.
    static bool isFailWithSpending(std::string_view name);
};

}  // namespace game
