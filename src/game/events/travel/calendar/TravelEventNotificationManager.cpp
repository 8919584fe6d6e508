/*
 * Replaces the journey's three reminders with new ones that fit the present state: places on
 * offer, the next one to open, and lives still missing. The journey supplies the time and the
 * places, and Words picks the text by the kind of place.
 */
#include "game/events/travel/calendar/TravelEventNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/place/Places.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

namespace {

constexpr Span BEFORE_END = 2h;

/// Countries and hills have words of their own.
struct Words {
    TextKey country, hill;

    TextKey of(const TravelStay& stay) const { return Place::find(stay.code)->isHill() ? hill : country; }
};
constexpr Words OPENS{"travel_notif_message_1"_text, "grinch_notif_message_1"_text},
    CLOSES{"travel_notif_message_2"_text, "grinch_notif_message_2"_text},
    LIVES_ARE_BACK{"travel_notif_message_3"_text, "grinch_notif_message_3"_text};

}  // namespace

// Cancels first, so that a reminder whose reason has gone doesn't outlive this call.
void TravelEventNotificationManager::refreshNotifications() {
    using Id = NotificationsConfig;
    for (const int id : {Id::ID_Location_End_TravelEvent, Id::ID_Location_Start_TravelEvent,
                         Id::ID_AttemptsRestore_TravelEvent})
        Reminders::cancelCustomNotification(id);
    const Date now = journey()->now();
    const std::vector<TravelStay> places = journey()->offered();
    // A place that closes at 20:00 is announced at 18:00. At 18:30 that moment has passed, so the
    // search moves on to another place.
    const auto closing =
        std::ranges::find_if(places, [now](const TravelStay& stay) { return stay.end - BEFORE_END > now; });
    if (closing != places.end())
        schedule(Id::ID_Location_End_TravelEvent, closing->end - BEFORE_END, CLOSES.of(*closing));
    if (const auto next = journey()->next())
        schedule(Id::ID_Location_Start_TravelEvent, next->start, OPENS.of(*next));
    // Lives that return only after the place has closed are of no use: 3 hours to wait with 2
    // hours left gives no reminder.
    for (const TravelStay& stay : places)
        if (const Span left = journey()->untilLives(stay); left > 0s && now + left < stay.end)
            schedule(Id::ID_AttemptsRestore_TravelEvent, now + left, LIVES_ARE_BACK.of(stay));
}

}  // namespace game
