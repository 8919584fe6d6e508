/*
 * Counts down by comparing a fixed end with the clock at each tick, so a late tick causes no
 * lasting drift.
 */
#include "game/calendar/TickTimer.h"

#include "game/kit/tools/TimeUtils.h"

namespace game {

void TickTimer::start() {
    stop();
    _end = TimeUtils::now().milliseconds + _timeout;
    _ticks = every(1, on<&TickTimer::update>(this));
    // The first tick goes out from within start(), so listeners have to be there before it.
    update();
}

void TickTimer::update() {
    if (_daysToAdd) addDay();
    manuallyUpdateTimer(_end - TimeUtils::now().milliseconds);
}

void TickTimer::addDay() {
    // After increaseForDays(2) two ticks add a day each; the third reaches -1, clears the counter
    // and reports.
    if (--*_daysToAdd >= 0) {
        _end += TimeUtils::DAY;
    } else {
        _daysToAdd.reset();
        increasingCompleted.dispatch();
    }
}

void TickTimer::manuallyUpdateTimer(double timeLeft) {
    _timeLeft = timeLeft;
    const TimerData time{timeLeft, _secondsShift};
    if (time.isTimeExpired) {
        stop();
        TimerExpiredEvent.dispatch();
    }
    tick.dispatch(time.getFormattedTime(_mode));
}

void TickTimer::destroy() {
    tick.destroy();
    TimerExpiredEvent.destroy();
    increasingCompleted.destroy();
    Controller::destroy();
}

}  // namespace game
