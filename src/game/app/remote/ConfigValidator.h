#pragma once
#include "core/Record.h"

namespace game {

/// Whether a remote configuration is meant for this version of the game.
class ConfigValidator {
public:
    /// Never, when it doesn't name the oldest version for this platform.
    static bool isConfigFitsByVersion(const core::Value& config);

    template <core::IsRecord T>
    static bool isConfigFitsByVersion(const T& config) {
        return isConfigFitsByVersion(core::toValue(config));
    }
};

}  // namespace game
