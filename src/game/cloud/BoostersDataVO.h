#pragma once
#include "core/Record.h"

namespace game {

/// How many boosters the player has, as the server keeps them.
struct BoostersDataVO {
    int bomb = 0, cross = 0, color = 0, mitten = 0;
    int bonus_moves = 0, bonus_vertical = 0, bonus_horizontal = 0;

    static BoostersDataVO getCurrentBoostersState();
    /// The player has these now.
    void apply() const;
    bool operator==(const BoostersDataVO&) const = default;

    static constexpr auto fields =
        core::record<&BoostersDataVO::bomb, &BoostersDataVO::cross, &BoostersDataVO::color,
                     &BoostersDataVO::mitten, &BoostersDataVO::bonus_moves, &BoostersDataVO::bonus_vertical,
                     &BoostersDataVO::bonus_horizontal>();
};

}  // namespace game
