#include "game/events/streak/StreakEventData.h"

#include <cmath>

#include "game/app/remote/ConfigValidator.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr int WEEK = 7;

/// The first member that is missing or makes no sense; "" when all is well.
std::string_view faultOf(const Value& config) {
    if (!config.find("enabled")) return "enabled";
    for (const char* key : {"availableFromLevel", "duration"})
        if (!config.find(key) || std::isnan(config[key].real())) return key;
    if (!(config["startTime"].date().milliseconds >= 0)) return "startTime";
    const Value::List& days = config["enabledDays"].list();
    const auto isWeekDay = [](const Value& day) { return day.integer() >= 0 && day.integer() < WEEK; };
    if (days.empty() || days.size() > WEEK || !std::ranges::all_of(days, isWeekDay)) return "enabledDays";
    return "";
}

int daysFromTo(int weekDay, int laterWeekDay) { return (laterWeekDay - weekDay + WEEK) % WEEK; }

}  // namespace

std::optional<StreakEventData> StreakEventData::read(const Value& config) {
    if (!ConfigValidator::isConfigFitsByVersion(config)) return {};
    if (const std::string_view fault = faultOf(config); !fault.empty())
        throw Error(join("The streak's configuration has no usable \"", fault, "\""));
    return fromValue<StreakEventData>(config);
}

std::optional<StreakWindow> StreakEventData::windowAt(Date now) const {
    if (!enabled) return {};
    const double opening = TimeUtils::wallTime(globalEventStartTime).minutes;
    const double close = opening + TimeUtils::hoursToMinutes(duration);
    const int today = TimeUtils::wallTime(now).weekDay;
    std::optional<StreakWindow> open;
    for (const int day : enabledDays) {
        const int ago = daysFromTo(day, today);
        if (TimeUtils::hoursToMinutes(24 * ago) > close)
            continue;  // over before today, and calendars are slow
        const StreakWindow window{TimeUtils::atWallTime(now, -ago, opening),
                                  TimeUtils::atWallTime(now, -ago, close)};
        if (window.start >= globalEventStartTime && window.contains(now)) open = window;
    }
    return open;
}

Date StreakEventData::getEventStartDate(Date now) const {
    if (now < globalEventStartTime) return globalEventStartTime;
    int ahead = WEEK;
    for (const int day : enabledDays)
        ahead = std::min(ahead, daysFromTo(TimeUtils::wallTime(now).weekDay, day));
    return TimeUtils::atWallTime(now, ahead, TimeUtils::wallTime(globalEventStartTime).minutes);
}

}  // namespace game
