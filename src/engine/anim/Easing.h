#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/Engine.h"

namespace engine {

/// The way from 0 to 1: what part of the way is done at a part of the time.
using Easing = std::function<double(double)>;

/// The curves by name, as tweens ask for them: "linear", "easeIn", "easeOut", "easeInOut", "easeInBack",
/// "easeOutBack", "easeInOutBack", "easeOutElastic", "easeOutBounce", "easeInQuad", "easeOutQuad",
/// "easeInCirc". The game adds its own.
class EasingTable {
public:
    EasingTable();

    const Easing& find(std::string_view name) const;  // throws for an unknown name
    void add(std::string_view name, Easing easing);   // replaces one of the same name

private:
    std::map<std::string, Easing, std::less<>> _curves;
};

}  // namespace engine
