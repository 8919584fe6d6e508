/*
 * Runs one countdown to an event's end and passes its ticks and its expiry on to listeners.
 * `follow` starts or drops the TickTimer, whose events come back through `onTick` and `onExpired`.
 * Both `follow` and `onExpired` clear `_isRunning` before they dispatch, so a later `follow(false,
 * ...)` doesn't announce the same end again.
 */
#include "game/calendar/BaseGlobalTimer.h"

#include "game/calendar/TickTimer.h"

namespace game {

BaseGlobalTimer::BaseGlobalTimer() = default;
BaseGlobalTimer::~BaseGlobalTimer() = default;

void BaseGlobalTimer::initTimer(double timeout) {
    disposeTimer();
    _tickTimer = make<TickTimer>(timeout, TimerData::LONG);
    _tickTimer->tick.addListener(on<&BaseGlobalTimer::onTick>(this));
    _tickTimer->TimerExpiredEvent.addListener(on<&BaseGlobalTimer::onExpired>(this));
    _tickTimer->start();
}

void BaseGlobalTimer::disposeTimer() {
    if (const auto timer = std::exchange(_tickTimer, nullptr)) timer->destroy();
}

/// The event isn't over at its end, but behind it.
void BaseGlobalTimer::follow(bool isRunning, std::optional<Span> timeLeft) {
    const bool hasEnded = std::exchange(_isRunning, isRunning) && !isRunning;
    if (isRunning && timeLeft)
        initTimer(*timeLeft + 1ms);
    else
        disposeTimer();
    // Comes last, so that a listener that asks `timeLeft()` gets 0 from the countdown already
    // dropped.
    if (hasEnded) timerExpired.dispatch();
}

double BaseGlobalTimer::timeLeft() const { return _tickTimer ? _tickTimer->timeLeft() : 0; }

void BaseGlobalTimer::onTick(Object*, const std::string& text) {
    _timerString = text;
    timerUpdated.dispatch(text);
}

void BaseGlobalTimer::onExpired() {
    _isRunning = false;
    timerExpired.dispatch();
}

void BaseGlobalTimer::dispose() {
    disposeTimer();
    timerUpdated.destroy();
    timerExpired.destroy();
    _isDisposed = true;
}

}  // namespace game
