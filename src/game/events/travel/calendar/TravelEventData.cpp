/*
 * Turns the studio's configuration into a calendar, worked out afresh from the record and the
 * given time. read() fills the record and checks it; then weekAt() makes a week number of a time,
 * staysOf() lays out the places of that week, and offeredAt() and nextAfter() choose among them.
 * Nothing is remembered between calls, so the same time gets the same answer.
 */
#include "game/events/travel/calendar/TravelEventData.h"

#include <cmath>
#include <map>

#include "game/app/remote/ConfigValidator.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr Span WEEK = days(7);
constexpr int LEVELS_IN_GROUP = 10;

constexpr std::string_view REQUIRED[] = {"startTime",  "duration",           "attemptsRestore",
                                         "skipLevels", "availableFromLevel", "locations"};

/// The first member that makes no sense; "" when all is well.
std::string_view faultOf(const Value& config) {
    for (const std::string_view key : {"duration", "attemptsRestore", "availableFromLevel"})
        if (!std::isfinite(config[key].real())) return key;
    return config["startTime"].date().milliseconds >= 0 ? "" : "startTime";
}

int offsetIn(int week, const LocationsPackData& slot) {
    if (slot.maxLPIndex <= 0) return 0;
    // Week 3 with minLPIndex 1 and maxLPIndex 4 gives (2 + 1) % 4 = 3, so offset 30; week 4 wraps
    // round to 0.
    const int64_t group = (int64_t{week} - 1 + std::max(slot.minLPIndex, 0)) % slot.maxLPIndex;
    return static_cast<int>(std::min<int64_t>(group * LEVELS_IN_GROUP, std::numeric_limits<int>::max() / 2));
}

}  // namespace

TravelEventData TravelEventData::read(const Value& config) {
    auto data = fromValue<TravelEventData>(config);
    const auto isThere = [&](std::string_view key) { return !config[key].isNone(); };
    data.enabled = data.enabled && std::ranges::all_of(REQUIRED, isThere) &&
                   ConfigValidator::isConfigFitsByVersion(config);
    // Goes back before faultOf() is asked, so faults in a configuration that is switched off don't
    // throw here.
    if (!data.enabled) return data;
    if (const std::string_view fault = faultOf(config); !fault.empty())
        throw Error(join("The journey's configuration has no usable \"", fault, "\""));
    return data;
}

int TravelEventData::weekAt(Date now) const {
    if (!enabled || now <= startTime) return 0;
    // Exactly 7 days after the start make 1.0, so week 2. The cap comes before the cast, since a
    // huge quotient would not fit an int.
    return static_cast<int>(std::min((now - startTime) / WEEK, 1e6)) + 1;
}

/// In the order of the configuration. The first weekday is that of the player's own time zone, so a day
/// before it never comes.
std::vector<TravelStay> TravelEventData::staysOf(int week) const {
    std::vector<TravelStay> stays;
    const Date begin = startTime + WEEK * (week - 1);
    const int firstDay = TimeUtils::wallTime(startTime).weekDay;
    for (const LocationsPackData& slot : locations) {
        if (week < 1 || slot.locations.empty() || slot.weekDay < firstDay) continue;
        const size_t turn = static_cast<size_t>(week - 1) % slot.locations.size();
        // If the start was a Wednesday (3), a slot for Friday (5) opens two days into the week.
        const Date start = begin + days(slot.weekDay - firstDay);
        const Date end{std::min(start + 1h * duration, begin + WEEK, std::less<>())};
        // A duration of 0 leaves nothing between start and end, and so no stay.
        if (start < end)
            stays.push_back(
                {slot.locations[turn], week, start, end, slot.name, offsetIn(week, slot), slot.giftConfig});
    }
    return stays;
}

std::vector<TravelStay> TravelEventData::offeredAt(Date now) const {
    std::vector<TravelStay> open = staysOf(weekAt(now));
    std::erase_if(open, [now](const TravelStay& stay) { return now < stay.start || now >= stay.end; });
    // Up to two keep the order of the configuration; only a larger number is sorted by closing
    // time and cut.
    if (open.size() <= NumberContinentsAtATime) return open;
    std::multimap<Date, TravelStay> byEnd;  // it leaves equal ones in their order
    for (const TravelStay& stay : open) byEnd.emplace(stay.end, stay);
    open.clear();
    for (const auto& [end, stay] : byEnd)
        if (open.size() < NumberContinentsAtATime) open.push_back(stay);
    return open;
}

std::optional<TravelStay> TravelEventData::nextAfter(Date now) const {
    // Before the start the week is 0, for which staysOf() has no places, so nothing is found.
    for (const TravelStay& stay : staysOf(weekAt(now)))
        if (stay.start > now) return stay;
    return {};
}

}  // namespace game
