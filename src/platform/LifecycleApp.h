#pragma once
#include <deque>

#include "platform/App.h"
#include "platform/Postbox.h"

namespace platform {

/// What is the same for every kind of program: what waits for the foreground, links that came before anybody
/// listened, and the way out.
class LifecycleApp : public App {
public:
    void listenToLinks(Callback<std::string> listener) override { _links.listen(std::move(listener)); }
    bool isInForeground() const override { return _isInForeground; }
    void whenActive(Callback<> call) override;
    void quit() override;
    bool canTerminate() const override { return true; }
    void terminateAfter(double seconds) override;

    /// Whether the program has to end: the main loop looks at it after every turn.
    bool isOver() const { return _isOver; }

    // What the system tells; the same news a second time changes nothing.
    void loseFocus();
    void gainFocus();
    void enterBackground();
    void enterForeground();
    void openLink(std::string link) { _links.put(std::move(link)); }

protected:
    explicit LifecycleApp(Time* time) : _time(time), _links(time) {}

    core::Ref<Time> _time;

private:
    bool _hasFocus = true, _isInForeground = true, _isOver = false;
    std::deque<Callback<>> _waiting;
    Postbox<std::string> _links;
};

}  // namespace platform
