#pragma once
#include "core/EventSender.h"
#include "core/Time.h"
#include "game/app/Framework.h"
#include "game/kit/flows/IDisposable.h"

namespace game {

class TickTimer;

/// The one countdown to the end of an event, for all that show it. Each event derives its own, so that
/// `singleton` finds it. Its manager says at every refresh how things stand, and listens for the end:
///     SeasonPassGlobalTimer::getInstance()->follow(isReady() && !isOver(), timeLeft());
class BaseGlobalTimer : public Object, public IDisposable {
public:
    /// Counts down from so many milliseconds, in place of a countdown that runs.
    void initTimer(double timeout);
    void initTimer(Span timeout) { initTimer(timeout.count()); }
    void disposeTimer();
    /// Counts down while the event runs; without a time left nobody knows yet when it ends. What was running
    /// and isn't any more expires at once, also when only the clock was put right.
    void follow(bool isRunning, std::optional<Span> timeLeft);

    /// Every second, with the time left as text.
    EventSender<std::string> timerUpdated{this};
    /// Once; the last update, with zeros, follows it.
    EventSender<> timerExpired{this};

    /// What the last update told: "" before the first.
    const std::string& timerString() const { return _timerString; }
    /// Milliseconds, below zero once expired, and 0 without a countdown.
    double timeLeft() const;

    // For the developers' buttons, which move an event's end. No build lets them.
    void cheatAddTimeOffset(double) {}
    void cheatResetTimeOffset() {}
    double cheatGetTotalTimeOffset() const { return 0; }

    void dispose() override;
    bool isDisposed() const override { return _isDisposed; }

protected:
    BaseGlobalTimer();
    ~BaseGlobalTimer() override;

private:
    void onTick(Object* sender, const std::string& text);
    void onExpired();

    Ref<TickTimer> _tickTimer;
    std::string _timerString;
    bool _isRunning = false, _isDisposed = false;
};

}  // namespace game
