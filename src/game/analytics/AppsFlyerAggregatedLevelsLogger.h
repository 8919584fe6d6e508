#pragma once

namespace game {

/// Tells of every tenth level that is won in the events, all of them taken together.
class AppsFlyerAggregatedLevelsLogger {
public:
    /// After an event has counted a win.
    static void logTenAggregatedLevelsCompleted();
};

}  // namespace game
