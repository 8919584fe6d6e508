/*
 * The saved state behind TimeBoostersManager: for each type a stock, the start of its free time
 * and its length, besides the server's configuration and what was already shown. A new player
 * starts with these defaults.
 */
#pragma once
#include "core/Record.h"
#include "game/app/saves/LongPast.h"

namespace game {

/// The boosters that one takes into a level: how many there are, and which may be used freely for a time.
struct TimeBoostersSavableData {
    static constexpr int START_COUNT = 3;

    int horizontalCount = START_COUNT, verticalCount = START_COUNT, movesCount = START_COUNT;
    // The other two copy the first, which works because members are initialized in the order of
    // their declaration.
    double horizontalBoughtTime = LONG_PAST.milliseconds, verticalBoughtTime = horizontalBoughtTime,
           movesBoughtTime = horizontalBoughtTime;
    // 0 means that no free time is running. Added time makes this longer and leaves the start
    // alone.
    double horizontalDuration = 0, verticalDuration = 0, movesDuration = 0;  // milliseconds
    core::Value externalConfig;
    bool announcementDialogShown = false, tutorialShown = false;

    // The record knows just the members listed here, so a new one must be added to this list too.
    static constexpr auto fields =
        core::record<&TimeBoostersSavableData::horizontalCount, &TimeBoostersSavableData::verticalCount,
                     &TimeBoostersSavableData::movesCount, &TimeBoostersSavableData::horizontalBoughtTime,
                     &TimeBoostersSavableData::verticalBoughtTime, &TimeBoostersSavableData::movesBoughtTime,
                     &TimeBoostersSavableData::horizontalDuration, &TimeBoostersSavableData::verticalDuration,
                     &TimeBoostersSavableData::movesDuration, &TimeBoostersSavableData::externalConfig,
                     &TimeBoostersSavableData::announcementDialogShown,
                     &TimeBoostersSavableData::tutorialShown>();
};

}  // namespace game
