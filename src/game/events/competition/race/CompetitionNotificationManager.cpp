#include "game/events/competition/race/CompetitionNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/events/competition/race/RaceConfig.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

void CompetitionNotificationManager::refreshNotifications() {
    constexpr int STARTS = NotificationsConfig::ID_Competition_1,
                  ENDS = NotificationsConfig::ID_Competition_2;
    constexpr double LAST_CALL = 2 * TimeUtils::HOUR;
    Reminders::cancelCustomNotification(STARTS);
    Reminders::cancelCustomNotification(ENDS);
    const CompetitionManager* race = CompetitionManager::getInstance();
    if (!race->isAvailableBySettingsAndLevel()) return;

    const double now = TimeUtils::now().milliseconds;
    const auto scheduleFirst = [now](int id, TextKey RaceLook::*message, auto timeOf, auto... races) {
        for (const CompetitionIterationConfig* known : {races...})
            if (known && timeOf(*known) > now)
                return schedule(id, Date{timeOf(*known)}, RaceLook::of(known->eventType).*message);
    };
    const auto startOf = [](const auto& known) { return known.startAt.milliseconds; };
    const auto lastCallOf = [](const auto& known) { return known.endAt.milliseconds - LAST_CALL; };
    scheduleFirst(STARTS, &RaceLook::started, startOf, race->config(), race->nexConfig());
    scheduleFirst(ENDS, &RaceLook::ends, lastCallOf, race->config(), race->nexConfig());
}

}  // namespace game
