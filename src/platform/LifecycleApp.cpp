#include "platform/LifecycleApp.h"

#include "core/Context.h"

namespace platform {

namespace {

template <typename T>
T takeFirst(std::deque<T>& line) {
    T first = std::move(line.front());
    line.pop_front();
    return first;
}

}  // namespace

void LifecycleApp::listenToLinks(Callback<std::string> listener) {
    _linkListener = std::move(listener);
    _time->post([app = core::Ref<LifecycleApp>(this)] { app->sendLinks(); });
}

void LifecycleApp::openLink(std::string link) {
    _links.push_back(std::move(link));
    _time->post([app = core::Ref<LifecycleApp>(this)] { app->sendLinks(); });
}

void LifecycleApp::sendLinks() {
    while (_linkListener.isAlive() && !_links.empty()) _linkListener(takeFirst(_links));
}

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
    while (_isInForeground && !_waiting.empty()) core::Context::current().enter(takeFirst(_waiting));
}

void LifecycleApp::quit() {
    if (!std::exchange(_isOver, true)) enterBackground();
}

void LifecycleApp::terminateAfter(double seconds) {
    _time->after(seconds * 1000, core::on<&LifecycleApp::quit>(this)).detach();
}

}  // namespace platform
