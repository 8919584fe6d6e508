#pragma once

namespace game {

/// Whether there is a connection: as the last call to the server went, while that is fresh; else as the
/// device says.
class Internet {
public:
    static bool isConnected(double thresholdSec = 10);
    static void noteCall(bool hasGoneThrough);

    /// Calls that have failed since the last one that didn't.
    static int failStreak();
    /// Not a number before the first call.
    static double successRatio();
};

}  // namespace game
