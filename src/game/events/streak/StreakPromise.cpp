#include "game/events/streak/StreakPromise.h"

#include "game/events/streak/StreakEventManager.h"

namespace game {

void StreakPromise::userStartedLevelWithBoosters() {
    _boosters = static_cast<int>(StreakEventManager::getInstance()->currentStreakBoosters().size());
}

}  // namespace game
