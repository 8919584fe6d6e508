/*
 * Tells the game what the system reports, and swaps a flag before each dispatch so that repeated
 * news passes silently. Calls given to `whenActive` while the program is away wait in a line that
 * `enterForeground` empties.
 */
#include "platform/LifecycleApp.h"

#include "core/Context.h"

namespace platform {

void LifecycleApp::whenActive(Callback<> call) {
    // Nobody passes those that still wait.
    if (_isInForeground && _waiting.empty())
        call();
    else
        _waiting.push_back(std::move(call));
}

void LifecycleApp::loseFocus() {
    if (std::exchange(_hasFocus, false)) focusLost.dispatch();
}

void LifecycleApp::gainFocus() {
    if (!std::exchange(_hasFocus, true)) focusGained.dispatch();
}

void LifecycleApp::enterBackground() {
    if (std::exchange(_isInForeground, false)) background.dispatch();
}

void LifecycleApp::enterForeground() {
    if (std::exchange(_isInForeground, true)) return;
    foreground.dispatch();
    // A call may send the program to the background again; the rest then waits for the next
    // return.
    while (_isInForeground && !_waiting.empty()) {
        const Callback<> next = std::move(_waiting.front());
        _waiting.pop_front();
        core::guarded(next);
    }
}

void LifecycleApp::quit() {
    if (!std::exchange(_isOver, true)) enterBackground();
}

void LifecycleApp::terminateAfter(double seconds) {
    // Without `detach` the returned job would end here and cancel the timer.
    _time->after(seconds * 1000, core::on<&LifecycleApp::quit>(this)).detach();
}

}  // namespace platform
