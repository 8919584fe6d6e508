#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Counts down to a moment by the device's clock and tells the time left as text, now and then every second.
class TickTimer : public Controller {
public:
    explicit TickTimer(double timeout) : _timeout(timeout) {}  // in milliseconds

    void start();
    /// Milliseconds at the last tick, below zero once it has expired.
    double timeLeft() const { return _timeLeft; }

    EventSender<std::string> tick{this};
    /// Comes before the last tick.
    EventSender<> TimerExpiredEvent{this};

    void destroy() override;

private:
    void update();

    double _timeout, _end = 0, _timeLeft = 0;
    Ref<DelayedCall> _ticks;
};

}  // namespace game
