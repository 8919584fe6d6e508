#pragma once
#include <optional>

#include "game/app/saves/GiftData.h"

namespace game {

/// What a block lets one see of what lies behind it.
struct BlockFace {
    enum Kind { BESIDE_DOOR, PLAIN, BESIDE_CHEST, PRESENT, LIVES, DIAMONDS, CHEST };

    Kind kind = PLAIN;
    std::optional<GiftData> gift = {};  // only one alone shows

    static constexpr std::string_view UNLIMITED_LIVES = "unlimited";  // the expedition's own bonus

    static BlockFace of(int block, const std::vector<GiftData>& gifts);
};

}  // namespace game
