#pragma once
#include "game/calendar/TimerData.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Counts down to a moment by the device's clock and tells the time left as text, now and then every second.
class TickTimer : public Controller {
public:
    /// In milliseconds.
    explicit TickTimer(double timeout, TimerData::ViewMode mode = TimerData::SHORT, double secondsShift = 0)
        : _timeout(timeout), _mode(mode), _secondsShift(secondsShift) {}

    void start();
    /// It doesn't expire then.
    void stop() { _ticks = free(_ticks); }
    /// A tick out of turn, with so many milliseconds left. The end stays where it is.
    void manuallyUpdateTimer(double timeLeft);
    /// Each of the next ticks adds one of them; the tick after these sends `increasingCompleted`.
    void increaseForDays(int days) { _daysToAdd = days; }

    /// Milliseconds at the last tick, below zero once it has expired.
    double timeLeft() const { return _timeLeft; }
    /// Of the running minute.
    int secondsLeft() const { return TimerData(_timeLeft, _secondsShift).seconds; }

    EventSender<std::string> tick{this};
    /// Comes before the last tick.
    EventSender<> TimerExpiredEvent{this};
    EventSender<> increasingCompleted{this};

    void destroy() override;

private:
    void update();
    void addDay();

    double _timeout;
    TimerData::ViewMode _mode;
    double _secondsShift, _end = 0, _timeLeft = 0;
    std::optional<int> _daysToAdd;
    Ref<DelayedCall> _ticks;
};

}  // namespace game
