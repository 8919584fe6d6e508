/*
 * Counts down to a fixed end and sends the remaining time as text each second. The time left is
 * always worked out from the clock, so late ticks don't add up to an error.
 */
#include "project/specialEvents/common/TickTimer.h"

#include "platform/Time.h"
#include "project/abstract/DCObject.h"

namespace game {

namespace {

/// "2 days" for a day and more, else "23:59:59".
std::string timeText(double milliseconds) {
    const auto seconds = static_cast<int64_t>(std::max(milliseconds, 0.0) / 1000);
    constexpr int DAY = 24 * 60 * 60;
    // Days are rounded up: 90000 seconds are 1 full day and a rest, so "2 days". Below a day, 3725
    // seconds give "01:02:05".
    if (seconds >= DAY) return join(seconds / DAY + 1, " ", Controller::getText("days"));
    const auto twoDigits = [](int64_t number) { return join(number < 10 ? "0" : "", number); };
    return join(twoDigits(seconds / 3600), ":", twoDigits(seconds / 60 % 60), ":", twoDigits(seconds % 60));
}

double now() { return global<platform::Time>()->now(); }

}  // namespace

void TickTimer::start() {
    _end = now() + _timeout;
    _ticks = addDelayedCall(globalClock(), 1, on<&TickTimer::update>(this), 0);
    // Sends the first text at once instead of a second later.
    update();
}

void TickTimer::update() {
    _timeLeft = _end - now();
    if (_timeLeft < 0) {
        _ticks->destroy();
        TimerExpiredEvent.dispatch();
    }
    // Also sent on expiry, when timeText turns the negative rest into "00:00:00".
    tick.dispatch(timeText(_timeLeft));
}

void TickTimer::destroy() {
    tick.destroy();
    TimerExpiredEvent.destroy();
    Controller::destroy();
}

}  // namespace game
