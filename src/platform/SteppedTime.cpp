/*
 * Keeps a steady time that moves only when told, from which the wall clock is an offset, and
 * delivers what came due on the way.
 */
#include "platform/SteppedTime.h"

#include <cmath>

namespace platform {

SteppedTime::SteppedTime(core::Context& context, double now, int threads)
    : QueuedTime(context, threads), _start(now) {}

double SteppedTime::now() const { return std::round(_start + _steady); }

void SteppedTime::deliver() {
    finishBackgroundWork();
    QueuedTime::deliver();
}

void SteppedTime::advance(double milliseconds) {
    const double end = _steady + milliseconds;
    // A timer due exactly at the end is left to the last delivery.
    while (nextTimer() < end) {
        _steady = std::max(_steady, nextTimer());
        deliver();
    }
    _steady = end;
    deliver();
}

void SteppedTime::sleep(double milliseconds) {
    _steady += milliseconds;
    deliver();
}

}  // namespace platform
