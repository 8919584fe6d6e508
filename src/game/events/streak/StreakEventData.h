#pragma once
#include <optional>
#include <vector>

#include "core/Record.h"
#include "core/Time.h"
#include "game/app/Framework.h"

namespace game {

/// A time in which the streak runs. Neither end belongs to it.
struct StreakWindow {
    Date start, end;

    bool contains(Date moment) const { return start < moment && moment < end; }
};

/// The streak's configuration, and the calendar that follows from it: windows that open on some days of the
/// week. They go by the clock on the player's wall, so one is an hour shorter when summer time begins.
struct StreakEventData {
    bool enabled = false;
    int availableFromLevel = 0;
    Date globalEventStartTime{0};  // none opens before it, and all at its hour and minute
    int duration = 0;              // hours
    std::vector<int> enabledDays;  // 0 is Sunday

    static constexpr auto fields = record<&StreakEventData::enabled, &StreakEventData::availableFromLevel,
                                          Named<"startTime", &StreakEventData::globalEventStartTime>,
                                          &StreakEventData::duration, &StreakEventData::enabledDays>();

    /// Nothing when it is meant for another version. Throws when it is broken.
    static std::optional<StreakEventData> read(const Value& config);

    /// The one that is open; of several, that of the last day in the list.
    std::optional<StreakWindow> windowAt(Date now) const;
    /// The next opening. Today's counts even when it has passed.
    Date getEventStartDate(Date now) const;
};

}  // namespace game
