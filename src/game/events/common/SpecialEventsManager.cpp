#include "game/events/common/SpecialEventsManager.h"

#include "game/play/sale/BoosterSaleManager.h"

namespace game {

void SpecialEventsManager::init() {
    _travel = make<TravelEventManager>();
    _levelUp = make<LevelUpManager>();
    boosterSale = make<BoosterSaleManager>();
}

void SpecialEventsManager::refreshData() { boosterSale->refreshEventDataFromConfig(); }

}  // namespace game
