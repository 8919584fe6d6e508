#include "project/app/CommonLoad.h"

namespace game {

void CommonLoad::build() {
    // So far there is nothing to load; whoever made this listens only now.
    addDelayedCall(globalClock(), 0.01, on(this, [this] { loadedEvent.dispatch(); }));
}

}  // namespace game
