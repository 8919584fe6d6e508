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
        core::Value versions = core::Value::record();
        core::forEachField(config, [&](std::string_view name, const auto& field) {
            if (isAboutVersions(name)) versions[name] = core::toValue(field);
        });
        return isConfigFitsByVersion(versions);
    }

private:
    static bool isAboutVersions(std::string_view field);
};

}  // namespace game
