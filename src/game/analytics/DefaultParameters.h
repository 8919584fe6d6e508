#pragma once
#include <functional>
#include <string>
#include <vector>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// What every event tells of the player. The attribution service knows these facts by numbers, the analytics
/// service knows most of them by names. They take the place of an event's own parameters of the same key.
class DefaultParameters {
public:
    static Value addNumbered(Value parameters = {});
    static Value addNamed(Value parameters = {});
};

/// The live events, as analytics names them. The start fills the list, so that analytics needn't know them.
struct ActiveEvents {
    /// Each gives its name while the player takes part, and otherwise "".
    std::vector<std::function<std::string()>> all;

    static ActiveEvents& instance() { return *singleton<ActiveEvents>(); }
};

}  // namespace game
