#include "game/events/common/SpecialEventsManager.h"

#include "game/analytics/experiments/AdaptiveSystemComplexManager.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/play/sale/BoosterSaleManager.h"
#include "game/profile/appeal/HelpUkraineDialogManager.h"

namespace game {

/// Not built yet: travel stands before the streak; build event, its extension, level-up chest, expedition
/// and race follow it; season pass, double profit, collection and endless offer follow the appeal.
void SpecialEventsManager::init() {
    _travel = make<TravelEventManager>();
    add(StreakEvent());
    _levelUp = make<LevelUpManager>();
    add(AdaptiveSystemComplexManager::getInstance());
    add(boosterSale = make<BoosterSaleManager>());
    add(helpUkraineManager = make<HelpUkraineDialogManager>());
}

void SpecialEventsManager::refreshData() {
    for (IEventsManager* manager : _managersList) manager->refreshEventDataFromConfig();
}

StreakEventManager* SpecialEventsManager::StreakEvent() const { return StreakEventManager::getInstance(); }

}  // namespace game
