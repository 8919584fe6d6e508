#pragma once
#include <cstdint>

namespace game {

/// How the game's texts look.
class Style {
public:
    static constexpr uint32_t COLOR_DEFAULT = 0xB36F1C;
    static constexpr uint32_t COLOR_WHITE = 0xFFFFFF;
    static constexpr uint32_t COLOR_BROWN = 0xB26E1B;
};

}  // namespace game
