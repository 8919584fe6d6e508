#include "game/events/common/SpecialEventsManager.h"

namespace game {

void SpecialEventsManager::init() {
    _travel = make<TravelEventManager>();
    _levelUp = make<LevelUpManager>();
}

}  // namespace game
