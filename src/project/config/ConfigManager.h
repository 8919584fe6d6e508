#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Gets the configuration from the server and the configuration service, and hands it out.
class ConfigManager : public Object {
public:
    static ConfigManager* instance() { return singleton<ConfigManager>(); }

    /// Once, before anything else.
    void initManager() {}
    void fetchConfigs() {}
};

}  // namespace game
