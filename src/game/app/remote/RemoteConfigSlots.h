#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Raw configuration from the server, as each feature finds it: it may come before the feature is there. None
/// as long as nothing has come.
struct RemoteConfigSlots {
    Value REMOTE_CONFIG;  // for the services facade
    Value StreakEventConfig, ABTestConfig;
    Value travelEventConfig, levelUpConfig, expeditionConfig, competitionSettings;
    Value starterPackConfigGroupA, specialOffersConfig, specialOffersConfigB;
    Value timeBoosterConfig, adaptiveSystemConfig, boosterSaleConfig;
    Value helpUkraineConfig, doubleProfitConfig;

    static RemoteConfigSlots& instance() { return *singleton<RemoteConfigSlots>(); }
};

}  // namespace game
