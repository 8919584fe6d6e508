/*
 * Runs one TickTimer at a time and passes on its ticks: the text is kept in `_timerString` and
 * then sent by `timerUpdated`. `initTimer` may be called again while a timer runs, since it ends
 * that one first.
 */
#include "game/events/BaseGlobalTimer.h"

#include "game/events/TickTimer.h"

namespace game {

BaseGlobalTimer::BaseGlobalTimer() = default;
BaseGlobalTimer::~BaseGlobalTimer() = default;

void BaseGlobalTimer::initTimer(double timeout) {
    disposeTimer();
    _tickTimer = make<TickTimer>(timeout, TimerData::LONG);
    // Both listeners are there before the start, so that not even an early tick is missed.
    _tickTimer->tick.addListener(on<&BaseGlobalTimer::onTick>(this));
    _tickTimer->TimerExpiredEvent.addListener(on<&BaseGlobalTimer::onExpired>(this));
    _tickTimer->start();
}

void BaseGlobalTimer::disposeTimer() {
    // The member is emptied before the timer is destroyed, so that whatever runs meanwhile finds
    // none. A second call does nothing.
    if (const auto timer = std::exchange(_tickTimer, nullptr)) timer->destroy();
}

double BaseGlobalTimer::timeLeft() const { return _tickTimer ? _tickTimer->timeLeft() : 0; }

void BaseGlobalTimer::onTick(Object*, const std::string& text) {
    _timerString = text;
    timerUpdated.dispatch(text);
}

void BaseGlobalTimer::dispose() {
    disposeTimer();
    timerUpdated.destroy();
    timerExpired.destroy();
    _isDisposed = true;
}

}  // namespace game
