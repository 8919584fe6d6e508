#pragma once
#include <optional>

#include "core/Record.h"
#include "core/Time.h"
#include "game/app/Framework.h"

namespace game {

/// A place in a week in which it opens. The map offers it; whoever goes there makes it his stay, and all that
/// happens there goes by that, whatever the calendar says by then.
struct TravelStay {
    std::string code;  // "GBR"
    int week = 0;
    Date start{0}, end{0};
    std::string pack;  // of its levels
    int offset = 0;    // of level 1 within it
    Value gift;        // after the last level, as the studio writes it
};

/// Opens on a day of each week, and shows one place after the other.
struct LocationsPackData {
    std::string name;  // of the level pack
    int weekDay = 0;   // 0 is Sunday
    std::vector<std::string> locations;
    int minLPIndex = 0, maxLPIndex = 0;  // the first group of levels, and how many take turns
    Value giftConfig;

    static constexpr auto fields = record<&LocationsPackData::name, &LocationsPackData::weekDay,
                                          &LocationsPackData::locations, &LocationsPackData::minLPIndex,
                                          &LocationsPackData::maxLPIndex, &LocationsPackData::giftConfig>();
};

/// The journey's configuration, and the calendar that follows from it. Its weeks are counted from the start,
/// in days of 24 hours.
struct TravelEventData {
    static constexpr size_t NumberContinentsAtATime = 2;

    bool enabled = false;
    int availableFromLevel = 0;
    Date startTime{0};
    int duration = 0;                // hours that a place is open. It closes with its week at the latest
    double attemptsRestore = 0;      // hours until the lives are back
    std::vector<int> levelsForSkip;  // 0 is the first
    std::vector<LocationsPackData> locations;

    static constexpr auto fields =
        record<&TravelEventData::enabled, &TravelEventData::availableFromLevel, &TravelEventData::startTime,
               &TravelEventData::duration, &TravelEventData::attemptsRestore,
               Named<"skipLevels", &TravelEventData::levelsForSkip>, &TravelEventData::locations>();

    /// Isn't enabled when something is missing, or when it is meant for another version. Throws when it is
    /// broken.
    static TravelEventData read(const Value& config);

    /// From 1; 0 before the start.
    int weekAt(Date now) const;
    /// The places that are open. Of many, those that close first.
    std::vector<TravelStay> offeredAt(Date now) const;
    /// One that opens later in this week.
    std::optional<TravelStay> nextAfter(Date now) const;

private:
    std::vector<TravelStay> staysOf(int week) const;
};

}  // namespace game
