#include "game/events/common/TickTimer.h"

#include "game/kit/texts/Language.h"
#include "game/kit/texts/TextUtil.h"
#include "platform/Time.h"

namespace game {

namespace {

/// "2 days" for a day and more, else "23:59:59".
std::string timeText(double milliseconds) {
    constexpr int DAY = 24 * 60 * 60;
    const double seconds = std::floor(std::max(milliseconds, 0.0) / 1000);
    if (seconds >= DAY) return join(std::floor(seconds / DAY) + 1, " ", getText("days"));
    const int rest = static_cast<int>(seconds);
    const auto digits = TextUtil::getTimeTextWithZero;
    return join(digits(rest / 3600), ":", digits(rest / 60 % 60), ":", digits(rest % 60));
}

double now() { return global<platform::Time>()->now(); }

}  // namespace

void TickTimer::start() {
    _end = now() + _timeout;
    _ticks = every(1, on<&TickTimer::update>(this));
    update();
}

void TickTimer::update() {
    _timeLeft = _end - now();
    if (_timeLeft < 0) {
        free(_ticks);
        TimerExpiredEvent.dispatch();
    }
    tick.dispatch(timeText(_timeLeft));
}

void TickTimer::destroy() {
    tick.destroy();
    TimerExpiredEvent.destroy();
    Controller::destroy();
}

}  // namespace game
