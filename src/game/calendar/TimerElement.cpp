/*
 * Shows the time of a countdown of its own or of one that is shared. Both end in updateTimerText,
 * which puts the prefix before the text and sends the bare time on. The text field comes from
 * build(), so that has to run first.
 */
#include "game/calendar/TimerElement.h"

#include "game/calendar/BaseGlobalTimer.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void TimerElement::build() {
    createContent();
    _timerText =
        addChild(makeText("2d 00:00", _look.size,
                          {.align = Align::CENTER, .color = _look.color, .font = std::string(_look.font)}));
    _timerText->applyMaxWidth(_look.maxWidth, _look.autoScaleHeight ? 1 : 0);
}

void TimerElement::StartTimer(double milliseconds) {
    free(_timer);
    _timer = own(make<TickTimer>(milliseconds, _look.mode, _look.secondsShift));
    // Both listeners are set before start(), which ticks at once.
    listen(_timer->tick, on<&TimerElement::updateTimerText>(this));
    listen(_timer->TimerExpiredEvent, [this] { TimerExpiredEvent.dispatch(); });
    _timer->start();
}

void TimerElement::follow(BaseGlobalTimer& countdown) {
    listen(countdown.timerUpdated, on<&TimerElement::updateTimerText>(this));
    // Shows the current time now instead of leaving the sample text until the next update.
    updateTimerText(&countdown, countdown.timerString());
}

void TimerElement::updateTimerText(Object*, const std::string& time) {
    _timerText->setScale(1);  // a shorter text gets its size back
    _timerText->setText(_look.prefix + time);
    timerUpdated.dispatch(time);
}

}  // namespace game
