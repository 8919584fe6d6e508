#include "game/cloud/player/PlayerSync.h"

#include "game/app/AppData.h"

namespace game {

std::string PlayerSync::playerId() { return appData()->playerId(); }

void PlayerSync::run(Callback<> job) {
    if (std::ranges::find(_waiting, job) == _waiting.end()) _waiting.push_back(std::move(job));
    runNext();
}

/// Every step has a guard of its own: one that throws must not stop all syncs to come.
void PlayerSync::runNext() {
    if (!isIdle() || _waiting.empty()) return;
    const Callback<> job = std::move(_waiting.front());
    _waiting.pop_front();
    ++_awaited;
    guarded([&] { job(); });
    arrive();
}

void PlayerSync::arrive() {
    if (--_awaited > 0) return;
    guarded([this] { jobEnded.dispatch(); });
    runNext();
}

}  // namespace game
