/*
 * Splits the time left into days, hours, minutes and seconds, and joins them into text for a view
 * mode.
 */
#include "game/calendar/TimerData.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "game/app/GamePlayConfig.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

// Written as a negation so that NaN counts as expired, too; exactly 0 doesn't yet.
TimerData::TimerData(double milliseconds, double secondsShift) : isTimeExpired(!(milliseconds >= 0)) {
    if (isTimeExpired) return;
    // The clamp keeps a negative shift from going below 0 and the cast within int. 90061000 ms
    // without a shift give 1 day, 1 hour, 1 minute and 1 second.
    const auto all =
        static_cast<int>(std::clamp<double>(std::floor(milliseconds / 1000) + secondsShift, 0, INT_MAX));
    days = all / (24 * 60 * 60);
    hours = all / (60 * 60) % 24;
    minutes = all / 60 % 60;
    seconds = all % 60;
}

std::string TimerData::getFormattedTime(ViewMode mode) const {
    const auto digits = TextUtil::getTimeTextWithZero;
    const std::string rest = join(digits(minutes), ":", digits(seconds));
    if (mode == SHORT) return hours > 0 ? join(hours, ":", rest) : rest;
    if (days < GamePlayConfig::MIN_DAY_COUNT_IN_TIMER) return join(digits(hours), ":", rest);
    // The day that has begun counts in full: 1 day and 5 hours read as 2 days.
    if (mode == LONG) return join(days + 1, " ", getText("days"));
    return join(days, getText("day_short"), " ", digits(hours), ":", rest);
}

}  // namespace game
