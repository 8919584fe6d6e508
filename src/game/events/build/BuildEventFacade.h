#pragma once
#include "game/app/Singleton.h"

namespace game {

/// Not built yet: the way into the build event, from its icon on the level map or from a link.
class BuildEventFacade : public Singleton {
public:
    static BuildEventFacade* getInstance() { return singleton<BuildEventFacade>(); }

    /// Without an event the link leads to the level map.
    void handleDeepLink();
};

}  // namespace game
