/*
 * Turns a published configuration into a checked record. read() has four outcomes: nothing for
 * another version, a disabled record when the event is off or a required key is missing, an error
 * when a value is unusable, and otherwise a record ready for play.
 */
#include "game/events/build/progress/BuildEventConfig.h"

#include <cmath>

#include "core/Time.h"
#include "game/app/remote/ConfigValidator.h"

namespace game {

namespace {

// Keys as they are published, so "minIos" and not iosMinVersion. Members left out here, such as
// startCurrency, fall back on their defaults.
constexpr const char* REQUIRED[] = {
    "minIos",  "minAndroid",  "notAllowedVersionsIos", "notAllowedVersionsAndroid", "name",      "eventClass",
    "typeId",  "rewrite",     "availableFromLevel",    "attemptsRestore",           "levelPack", "startTime",
    "endTime", "minDuration", "gameplayElementId"};
constexpr int VARIANTS = 6;

/// It becomes a part of paths and of keys.
bool isPlainName(std::string_view name) {
    const auto isPlain = [](char sign) {
        return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z') || (sign >= '0' && sign <= '9') ||
               sign == '_';
    };
    // The test for emptiness is needed, as all_of is true of an empty name.
    return !name.empty() && std::ranges::all_of(name, isPlain);
}

/// The first member that makes no sense; "" when all is well.
std::string_view faultOf(const BuildEventConfig& config) {
    if (!isPlainName(config.name)) return "name";
    if (config.eventClass != BuildEventConfig::DECOR && config.eventClass != BuildEventConfig::CARD)
        return "eventClass";
    if (config.typeId < 1 || config.typeId > VARIANTS) return "typeId";
    if (config.levelPack.empty()) return "levelPack";
    // Equal times are refused too, as such an event would have no length.
    if (!(config.startTime < config.endTime)) return "endTime";
    // Asked as "not at least 0" so that NaN fails as well; "less than 0" would let it through.
    if (!(config.attemptsRestore >= 0)) return "attemptsRestore";
    if (!(config.minDuration >= 0)) return "minDuration";
    if (config.startCurrency < 0) return "startCurrency";
    return "";
}

}  // namespace

std::optional<BuildEventConfig> BuildEventConfig::read(const Value& config) {
    if (!ConfigValidator::isConfigFitsByVersion(config)) return {};
    auto wanted = fromValue<BuildEventConfig>(config);
    wanted.enabled &= std::ranges::all_of(REQUIRED, [&](const char* key) { return config.find(key); });
    // Returned unchecked, so a caller must look at enabled before relying on the other members.
    if (!wanted.enabled) return wanted;
    if (const std::string_view fault = faultOf(wanted); !fault.empty())
        throw Error(join("The build event's configuration has no usable \"", fault, "\""));
    return wanted;
}

}  // namespace game
