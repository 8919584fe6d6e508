#pragma once
#include "platform/QueuedTime.h"

namespace platform {

/// A clock that stands still until somebody moves it on. Before anything is delivered, all work that other
/// threads have under way is done: so the same steps give the same results, however fast the machine is.
class SteppedTime : public QueuedTime {
public:
    SteppedTime(core::Context& context, double now, int threads);

    double now() const override;
    double steady() const override { return _steady; }
    void deliver() override;

    /// Goes from timer to timer, so that each finds the time at which it was due.
    void advance(double milliseconds);
    /// So long the program sleeps: whatever was due meanwhile comes once, at the end.
    void sleep(double milliseconds);
    /// The player sets the clock; timers don't mind.
    void setNow(double milliseconds) { _start = milliseconds - _steady; }

private:
    double _start, _steady = 0;
};

}  // namespace platform
