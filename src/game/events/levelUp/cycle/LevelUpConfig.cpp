/*
 * Turns the event's raw configuration into a LevelUpConfig whose numbers and gifts have been
 * checked. The values are converted first; then the first field that can't be used is looked for,
 * and its name goes into the error.
 */
#include "game/events/levelUp/cycle/LevelUpConfig.h"

#include "game/rewards/GiftConfig.h"

namespace game {

namespace {

std::string_view faultOf(const Value& config, const LevelUpConfig& chest) {
    if (!config.find("enabled")) return "enabled";
    if (chest.name != "levelUp") return "name";
    // Written as a negated range so that NaN fails as well: 0 passes, 1000000 does not.
    for (const char* key :
         {"availableFromLevel", "levelsFoundKey", "keyFoundDuration", "keyRestore", "chestDelay"})
        if (!config[key].isNumber() || !(config[key].real() >= 0 && config[key].real() < 1e6)) return key;
    if (chest.levelsFoundKey == 0) return "levelsFoundKey";
    for (int set = 0; set < chest.giftSets(); ++set)
        if (parseGiftFromConfig(chest.gifts(set)).empty()) return "giftConfig";
    return "";
}

}  // namespace

LevelUpConfig LevelUpConfig::read(const Value& config) {
    const auto chest = fromValue<LevelUpConfig>(config);
    if (const std::string_view fault = faultOf(config, chest); !fault.empty())
        throw Error(join("The chest's configuration has no usable \"", fault, "\""));
    return chest;
}

}  // namespace game
