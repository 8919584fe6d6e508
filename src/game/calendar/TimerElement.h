#pragma once
#include "core/Time.h"
#include "game/calendar/TickTimer.h"
#include "game/kit/texts/TextGetter.h"
#include "game/kit/views/View.h"

namespace game {

class BaseGlobalTimer;
class SmartTextField;

struct TimerLook {
    int maxWidth = 0;
    double size = 52;
    uint32_t color = 0xCF8E47;
    std::string prefix = {};
    std::string_view font = TextGetter::mainType;
    TimerData::ViewMode mode = TimerData::LONG;
    double secondsShift = 0;
    bool autoScaleHeight = true;  // a text that is too wide gets smaller, not only narrower
};

/// The countdown of an icon or a dialog. Its place is the middle of its upper edge. Listen before it starts:
/// a time that is over already expires at once.
class TimerElement : public View {
public:
    explicit TimerElement(TimerLook look) : _look(std::move(look)) {}

    /// Counts down from there, in place of a countdown that runs:     timer->StartTimer(end - deviceTime());
    void StartTimer(Span timeLeft) { StartTimer(timeLeft.count()); }
    void StartTimer(double milliseconds);
    /// Shows an event's one countdown, which goes on without it.
    void follow(BaseGlobalTimer& countdown);
    /// To stop it, or to add days. Nothing before the start.
    TickTimer* timer() const { return _timer; }

    EventSender<> TimerExpiredEvent{this};
    EventSender<std::string> timerUpdated{this};  // the time, without the prefix

private:
    void build() override;
    void updateTimerText(Object* sender, const std::string& time);

    TimerLook _look;
    Ref<SmartTextField> _timerText;
    Ref<TickTimer> _timer;
};

}  // namespace game
