#include "platform/SteppedTime.h"

namespace platform {

SteppedTime::SteppedTime(core::Context& context, double now, int threads)
    : QueuedTime(context, threads), _now(now) {}

void SteppedTime::deliver() {
    finishBackgroundWork();
    QueuedTime::deliver();
}

void SteppedTime::advance(double milliseconds) {
    const double end = _steady + milliseconds;
    while (nextTimer() < end) {
        moveTo(nextTimer());
        deliver();
    }
    moveTo(end);
    deliver();
}

void SteppedTime::moveTo(double steady) {
    if (steady <= _steady) return;
    _now += steady - _steady;
    _steady = steady;
}

}  // namespace platform
