#include "game/events/common/SpecialEventsManager.h"

#include "game/events/streak/StreakEventManager.h"
#include "game/play/sale/BoosterSaleManager.h"

namespace game {

/// Not built yet: travel stands before the streak; build event, its extension, level-up chest, expedition,
/// race and adaptive system follow it; the appeal, season pass, double profit, collection and endless offer
/// follow the sale.
void SpecialEventsManager::init() {
    _travel = make<TravelEventManager>();
    add(StreakEvent());
    _levelUp = make<LevelUpManager>();
    add(boosterSale = make<BoosterSaleManager>());
}

void SpecialEventsManager::refreshData() {
    for (IEventsManager* manager : _managersList) manager->refreshEventDataFromConfig();
}

StreakEventManager* SpecialEventsManager::StreakEvent() const { return StreakEventManager::getInstance(); }

}  // namespace game
