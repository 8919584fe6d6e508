#pragma once
#include <array>

namespace game {

/// How a light lies on a button: the place of its corner, the turn in degrees.
struct ButtonGlaresProperties {
    double x = 0, y = 0;
    double scaleX = 1, scaleY = 1;
    double rotation = 0;
    double alpha = 1;
};

using GlareList = std::array<ButtonGlaresProperties, 3>;

/// Where the three lights of a button lie, and where they slide while it is pressed.
struct Glares {
    GlareList atRest, pressed;
};

}  // namespace game
