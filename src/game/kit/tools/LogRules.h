#pragma once
#include "game/app/Framework.h"

namespace game {

/// What developers may also hear of in their log, though it would be too much for every day. It is silent
/// until "LogDetails" of the tech cheats is pressed.
struct LogRules {
    bool debugParseCalls = false;     // each call of the server, who has asked for it, and the answer
    bool debugAssetManagers = false;  // each set of pictures that is loaded

    static LogRules& get() { return *singleton<LogRules>(); }
};

}  // namespace game
