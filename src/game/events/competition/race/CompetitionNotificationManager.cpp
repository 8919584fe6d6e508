/*
 * Sets two reminders on the device, one for the start of a race and one for two hours before its
 * end. Each refresh cancels both and plans them anew from the current and the next race, so it can
 * be repeated at will.
 */
#include "game/events/competition/race/CompetitionNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/kit/tools/Clocks.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

void CompetitionNotificationManager::refreshNotifications() {
    constexpr int STARTS = NotificationsConfig::ID_Competition_1,
                  ENDS = NotificationsConfig::ID_Competition_2;
    // Cancelled before the check below, so that a player who may no longer take part keeps no old
    // reminder.
    Reminders::cancelCustomNotification(STARTS);
    Reminders::cancelCustomNotification(ENDS);
    const CompetitionManager* competition = CompetitionManager::getInstance();
    if (!competition->isAvailableBySettingsAndLevel()) return;

    const RaceRun race = competition->run();
    const Date now = deviceTime();
    const auto scheduleFirst = [now](int id, TextKey RaceLook::*message, auto timeOf, auto... races) {
        // The first race whose moment is still ahead gets the reminder. One hour before the end of
        // this race its last call has passed, so the next race's is taken, or none if that is
        // unknown.
        for (const CompetitionIterationConfig* known : {races...})
            if (known && timeOf(*known) > now)
                return schedule(id, timeOf(*known), RaceLook::of(known->eventType).*message);
    };
    const auto startOf = [](const auto& known) { return known.startAt; };
    const auto lastCallOf = [](const auto& known) { return known.endAt - 2h; };
    scheduleFirst(STARTS, &RaceLook::started, startOf, race.config(), race.nextConfig());
    scheduleFirst(ENDS, &RaceLook::ends, lastCallOf, race.config(), race.nextConfig());
}

}  // namespace game
