/*
 * Counts how calls to the server went, and judges the connection by the last of them. The counts
 * live in one shared Calls, which noteCall changes and the other methods read.
 */
#include "game/cloud/server/Internet.h"

#include <cmath>

#include "game/cloud/server/DeviceNetworkManager.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

struct Calls {
    double lastTime = NAN;
    int successes = 0, failures = 0, failStreak = 0;
};

Calls& calls() { return *singleton<Calls>(); }

}  // namespace

bool Internet::isConnected(double thresholdSec) {
    const double age = TimeUtils::msToSeconds(TimeUtils::now().milliseconds - calls().lastTime);
    // Before the first call the age is not a number, and after the clock was set back it can be
    // negative: both fail this test, and the device is asked.
    const bool isFresh = age > 0 && age <= thresholdSec;
    return isFresh ? failStreak() == 0 : DeviceNetworkManager::instance()->isReachable();
}

void Internet::noteCall(bool hasGoneThrough) {
    calls().lastTime = TimeUtils::now().milliseconds;
    ++(hasGoneThrough ? calls().successes : calls().failures);
    calls().failStreak = hasGoneThrough ? 0 : calls().failStreak + 1;
}

int Internet::failStreak() { return calls().failStreak; }

double Internet::successRatio() {
    const double all = calls().successes + calls().failures;
    return all > 0 ? calls().successes / all : NAN;
}

}  // namespace game
