#pragma once
#include <string>

namespace game {

/// The game's own easing curves, by the names under which tweens find them.
class TransitionsTesk {
public:
    TransitionsTesk() = delete;

    /// Softer than "easeIn" and its sisters.
    static std::string_view EASE_LITE_IN();
    static std::string_view EASE_LITE_OUT();
    static std::string_view EASE_LITE_IN_OUT();

    /// For a darkness that goes: it lingers by as much as one that comes at the same time still lacks, so the
    /// screen doesn't flash between the two.
    static double linger(double part);

    enum class Way { FORWARD, REVERSE };
    /// Draws back before it goes; 170 percent is what "easeInBack" does. In reverse it goes too far and comes
    /// back.
    static std::string createEaseInBack(int backPowerPercents, Way way = Way::FORWARD);
};

}  // namespace game
