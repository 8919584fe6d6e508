#pragma once
#include <array>
#include <string_view>

namespace game {

/// Not built yet: what raises a starter pack.
struct StarterPackTrigger {
    /// The player has lost a level, and has spent something in it.
    static constexpr std::array<std::string_view, 6> failWithSpendingResourceTriggers{
        "fail_spend_d_rubies", "fail_spend_d_cross",  "fail_spend_d_bomb",
        "fail_spend_d_color",  "fail_spend_d_mitten", "fail_spend_d_mix"};
};

}  // namespace game
