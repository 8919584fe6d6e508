#pragma once
#include <csignal>

namespace platform {

/// SDL shows a question in a process of its own, and waits for that whatever the system says. While a watch
/// lives, the system's request to quit ends that process; it reaches the game when the watch is over.
class QuitWatch {
public:
    QuitWatch();
    QuitWatch(const QuitWatch&) = delete;
    QuitWatch& operator=(const QuitWatch&) = delete;
    ~QuitWatch();

    bool isQuitting() const;

private:
    struct sigaction _onTerminate {
    }, _onInterrupt{};  // as they were
};

}  // namespace platform
