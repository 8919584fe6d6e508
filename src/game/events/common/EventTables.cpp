#include "game/events/common/EventTables.h"

#include "game/analytics/DefaultParameters.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/competition/CompetitionInLevel.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/StreakEventNotificationManager.h"
#include "game/events/streak/StreakInLevel.h"
#include "game/events/welcomeBack/WelcomeBackNotificationManager.h"
#include "game/levels/CollectiblesManager.h"

namespace game {

/// Not built yet: travel, build event and expedition stand before the streak, the season pass after the race.
LevelEvents createLevelEvents() {
    return {
        make<StreakInLevel>(),
        make<CompetitionInLevel>(),
    };
}

/// Not built yet: travel, fortune wheel, build event, expedition, race and double profit follow the streak.
std::vector<Ref<INotificationManager>> createEventReminders() {
    return {
        make<StreakEventNotificationManager>(),
        make<WelcomeBackNotificationManager>(),
    };
}

/// Not built yet: race, expedition, build event and travel stand before the streak, the level-up chest behind
/// it, and the collection last.
void nameEventsForAnalytics() {
    ActiveEvents::instance().all = {
        [] { return app()->eventsManager->StreakEvent()->IsEventReady() ? "music_box" : ""; },
        [] {
            return CollectiblesManager::isHaveCollectiblesOnNextLevels(appData()->levelNum) ? "candy" : "";
        },
    };
}

}  // namespace game
