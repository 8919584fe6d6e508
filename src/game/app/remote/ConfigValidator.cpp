#include "game/app/remote/ConfigValidator.h"

#include <limits>

#include "game/app/Config.h"

namespace game {

namespace {

struct Keys {
    const char *minimum, *alias, *notAllowed;
};

constexpr Keys KEYS = Config::IS_IOS ? Keys{"minIos", "iosMinVersion", "notAllowedVersionsIos"}
                                     : Keys{"minAndroid", "androidMinVersion", "notAllowedVersionsAndroid"};

int minimumOf(const core::Value& config) {
    int minimum = std::numeric_limits<int>::max();
    for (const char* key : {KEYS.minimum, KEYS.alias})
        if (const core::Value* value = config.find(key)) minimum = value->integer();
    return minimum;
}

}  // namespace

bool ConfigValidator::isAboutVersions(std::string_view field) {
    return field == KEYS.minimum || field == KEYS.alias || field == KEYS.notAllowed;
}

bool ConfigValidator::isConfigFitsByVersion(const core::Value& config) {
    const int version = Config::CONFIG().version, minimum = minimumOf(config);
    if (minimum == 0 || version < minimum) return false;
    const core::Value::List& notAllowed = config[KEYS.notAllowed].list();
    return std::ranges::find(notAllowed, core::Value(version)) == notAllowed.end();
}

}  // namespace game
