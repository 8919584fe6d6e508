/*
 * Computes the dates, number and look of self-repeating seasons, and looks up and checks the steps
 * of a ladder.
 */
#include "game/events/seasonPass/season/SeasonPassConfig.h"

#include <cmath>

#include "core/Time.h"

namespace game {

void SeasonPassFeatureConfig::goTo(Date moment) {
    // With a duration of 30 days, a moment 65 days after baseDate falls in period 2: it runs from
    // day 60 to day 90, has the number baseIteration + 2 and, being even, the look "chinese".
    const double daysSince = std::trunc((moment - baseDate) / days(1));
    const double period = duration > 0 ? std::trunc(daysSince / duration) : 0;  // below 0 before the first
    const Span length = days(std::max(0, duration));
    startDate = baseDate + period * length;
    endDate = startDate + length;
    iteration = toInt32(baseIteration + period);
    typeId = std::fmod(period, 2) == 0 ? "chinese" : "spring";
}

void SeasonPassFeatureConfig::stayIn(const SeasonPassFeatureConfig& period) {
    startDate = period.startDate;
    endDate = period.endDate;
    iteration = period.iteration;
    typeId = period.typeId;
}

// Searches by number, not by position. The pointer leads into `segments` and is lost when that
// list changes.
const SeasonPassSegmentData* SeasonPassSegmentsData::find(int id) const {
    const auto found = std::ranges::find(segments, id, &SeasonPassSegmentData::id);
    return found == segments.end() ? nullptr : &*found;
}

int SeasonPassSegmentsData::pointsAfter(int losses) const {
    return losses == 0 ? firstAttemptPoints : losses == 1 ? secondAttemptPoints : defaultAttemptPoints;
}

std::string SeasonPassSegmentsData::fault() const {
    constexpr int HIGHEST = 99;  // above it the logs would take a free prize for a paid one
    // A ladder may start at 0 or 1, and the count gives its last number. As each number between
    // must be found, gaps and doubles show up: 1, 2, 2 lacks step 3. Season::addPoints needs this,
    // since it looks for the number after the highest one reached.
    const int first = find(0) ? 0 : 1, last = first + static_cast<int>(segments.size()) - 1;
    if (segments.empty() || last > HIGHEST) return "There are no steps, or too many";
    if (std::min({firstAttemptPoints, secondAttemptPoints, defaultAttemptPoints}) < 0)
        return "A win takes coins away";
    for (int id = first; id <= last; ++id)
        if (!find(id)) return join("There is no step ", id);
    const auto isDebt = [](const GiftData& gift) { return gift.count < 0; };
    for (const SeasonPassSegmentData& step : segments)
        if (step.points < 0 || std::ranges::any_of(step.freeGiftsData, isDebt) ||
            std::ranges::any_of(step.paidGiftsData, isDebt))
            return join("Step ", step.id, " has a number below 0");
    return "";
}

}  // namespace game
