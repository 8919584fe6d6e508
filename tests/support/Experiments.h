#pragma once
#include "game/analytics/ABTestManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"

namespace game {

/// An entry of "ab_test_config" that runs now, in this version, for everybody.
inline Value runningExperiment(int id, std::string_view name, int groups = 2) {
    return Value::record({{"id", id},
                          {"name", name},
                          {"groups", groups},
                          {"versionAndroid", Value::List{Config::CONFIG().version}},
                          {"startTime", "2000-01-01T00:00:00Z"},
                          {"endTime", "2100-01-01T00:00:00Z"}});
}

/// From now on the player is in that group, whatever the server's configuration says.
inline void joinExperiment(std::string_view name, int group) {
    Value test = runningExperiment(1, name);
    test["groupForAll"] = group;
    appData()->abTestData = ABOneTestData::fromConfig(test)->stringify();
    RemoteConfigSlots::instance().ABTestConfig =
        Value::record({{"enabled", true}, {"tests", Value::List{test}}});
    free(app()->abTestManager);
    app()->abTestManager = make<ABTestManager>(FortuneWheelManager::getInstance());
}

}  // namespace game
