#pragma once
#include "core/Record.h"
#include "game/app/Framework.h"

namespace game {

/// How far the chest's key lies, how long it stays, and what is in the chest.
struct LevelUpConfig {
    bool enabled = false;
    std::string name;
    int availableFromLevel = 0;
    int levelsFoundKey = 0;       // from the chest to its key
    double keyFoundDuration = 0;  // hours to reach it,
    double keyRestore = 0;        // until there is another one, if it was lost,
    double chestDelay = 0;        // and until the next chest
    Value giftConfig = {}, giftConfig2 = {}, giftConfig3 = {};
    bool segmentationEnabled = false;
    Value groupsConfig = {};

    static constexpr auto fields =
        record<&LevelUpConfig::enabled, &LevelUpConfig::name, &LevelUpConfig::availableFromLevel,
               &LevelUpConfig::levelsFoundKey, &LevelUpConfig::keyFoundDuration, &LevelUpConfig::keyRestore,
               &LevelUpConfig::chestDelay, &LevelUpConfig::giftConfig, &LevelUpConfig::giftConfig2,
               &LevelUpConfig::giftConfig3, &LevelUpConfig::segmentationEnabled,
               &LevelUpConfig::groupsConfig>();

    /// Throws when anything is missing or makes no sense.
    static LevelUpConfig read(const Value& config);

    /// All three sets take turns, or there is only the first.
    int giftSets() const { return giftConfig2.isNone() || giftConfig3.isNone() ? 1 : 3; }
    const Value& gifts(int set) const {
        return giftSets() == 1 || set == 0 ? giftConfig : set == 1 ? giftConfig2 : giftConfig3;
    }
};

}  // namespace game
