#pragma once
#include "game/app/Singleton.h"
#include "game/calendar/OwnLevels.h"

namespace game {

/// The way into the build event: from its icon, a link, or one of its levels.
class BuildEventFacade : public Singleton {
public:
    static BuildEventFacade* getInstance() { return singleton<BuildEventFacade>(); }

    /// The location, or a word about why it can't be opened yet. Who isn't on the map is led there for it.
    void handleEventIconClicked(bool withLevelPackFallback = false);
    /// Without an event the link leads to the level map.
    void handleDeepLink();

    void openLocation(OwnLevels::Visit visit);

private:
    static void tellThatItIsLocked();
};

}  // namespace game
