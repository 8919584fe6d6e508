#pragma once

namespace game {

/// Not built yet: the pot in which won levels save up diamonds, to be bought.
struct GoldenPotManager {
    static constexpr int FROM_LEVEL = 50, middleDiamonds = 120, maxDiamonds = 160;
};

}  // namespace game
