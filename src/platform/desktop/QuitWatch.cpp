#include "platform/desktop/QuitWatch.h"

#include <atomic>
#include <new>
#include <pthread.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <unistd.h>

namespace platform {

namespace {

/// What the game and the window's process tell each other, in memory that they share.
struct Watched {
    std::atomic<bool> isOn;
    std::atomic<pid_t> window;
    std::atomic<int> request;  // the signal; 0 until one comes
};
Watched* watched = nullptr;

void onQuitRequest(int signal) {
    watched->request = signal;
    if (const pid_t window = watched->window) ::kill(window, SIGKILL);
}

/// The first thing that a new process does.
void onForked() {
    if (!watched->isOn) return;
    ::prctl(PR_SET_PDEATHSIG, SIGKILL);  // nor does a question outlive a game that is killed
    watched->window = ::getpid();
    if (watched->request) ::_exit(1);
}

void prepareWatching() {
    void* memory =
        ::mmap(nullptr, sizeof(Watched), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw std::bad_alloc();
    watched = new (memory) Watched{};
    ::pthread_atfork(nullptr, nullptr, onForked);
}

}  // namespace

QuitWatch::QuitWatch() {
    if (!watched) prepareWatching();
    watched->isOn = true;
    struct sigaction action {};
    action.sa_handler = onQuitRequest;
    action.sa_flags = SA_RESTART;
    ::sigaction(SIGTERM, &action, &_onTerminate);
    ::sigaction(SIGINT, &action, &_onInterrupt);
}

QuitWatch::~QuitWatch() {
    watched->isOn = false;
    watched->window = 0;
    ::sigaction(SIGTERM, &_onTerminate, nullptr);
    ::sigaction(SIGINT, &_onInterrupt, nullptr);
    if (const int request = watched->request.exchange(0)) ::raise(request);
}

bool QuitWatch::isQuitting() const { return watched->request != 0; }

}  // namespace platform
