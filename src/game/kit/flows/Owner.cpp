/*
 * Keeps what an owner has taken in one list of type-erased entries, each with the functions that
 * free it and tell whether it is over. `endOwned` retires the owner, then frees the list from its
 * end.
 */
#include "game/kit/flows/Owner.h"

namespace game {

OwnedHold* Owner::own(Hold hold) { return own(make<OwnedHold>(std::move(hold))); }

void Owner::keep(Owned owned) {
    if (isRetired()) return owned.free(owned.thing);
    // What has ended is swept out when the list is full, which leaves room for as many again.
    if (_owned.size() == _owned.capacity()) {
        std::erase_if(_owned, [](const Owned& old) { return old.isOver(old.thing); });
        // Full at 8 with none over, it grows to 16; with 5 over, 3 stay and the 8 places are kept.
        _owned.reserve(2 * _owned.size());
    }
    _owned.push_back(std::move(owned));
}

void Owner::endOwned() {
    retire();
    // Each entry leaves the list before it is freed, so `free` may lead back here; what is taken
    // meanwhile is freed at once by `keep`.
    while (!_owned.empty()) {
        const Owned last = std::move(_owned.back());
        _owned.pop_back();
        last.free(last.thing);
    }
}

Clock* Owner::defaultClock() const { return globalClock(); }

DelayedCall* Owner::callLater(double seconds, Callback<> call, int times, Clock* clock) {
    return own((clock ? clock : defaultClock())->delayCall(std::move(call), seconds, times));
}

void Owner::removeAllDelayedCalls() {
    for (const Owned& owned : _owned) free(dynamic_cast<DelayedCall*>(owned.object.get()));
}

Tween& Owner::tween(Object* target, double seconds, Clock* clock) {
    return (clock ? clock : defaultClock())->tween(target, seconds).tieTo(this);
}

}  // namespace game
