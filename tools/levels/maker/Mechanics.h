#pragma once
#include <bitset>
#include <string>

#include "game/board/LevelData.h"

namespace levels {

/// What a player has to have met before a level may use it freely.
enum class Mechanic {
    GIFTS,
    ITEMS,
    WALLS,
    CANDLES,
    SNOW,
    LOCKS,
    CHESTS,
    SOCKS,
    FIRECRACKERS,
    SNOWMAN,
    PROPAGATOR,
    PIE,
    BUBBLES,
    COOKIES,
    GARLANDS,
    MINIONS,
    BOMB_GOAL,
    CHOCOLATE,
    CONES,
    BASKET,
    // Variations of these, which don't make a level busier.
    BIG_SOCKS,
    CABINETS,
    FALLING_COOKIES,
    SECOND_ITEM,
    FALLING_BUBBLES,
    TALL_SOCKS,
    EMPTY_CELLS,
    DOUBLED_COLOR,
    CAGED_BOMBS,
    ISLANDS,
    SNOWMEN,
    TANGLE,
    INNER_CHIMNEY,
    GENERATORS,
    COUNT
};

using Mechanics = std::bitset<static_cast<size_t>(Mechanic::COUNT)>;

Mechanics mechanicsOf(const game::LevelData& level);
/// Without the variations.
int countOfMain(const Mechanics& mechanics);
inline bool isWithin(const Mechanics& some, const Mechanics& all) { return (some & ~all).none(); }
std::string namesOf(const Mechanics& mechanics);

}  // namespace levels
