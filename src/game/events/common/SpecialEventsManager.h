#pragma once
#include "game/app/Framework.h"
#include "game/events/IEventsManager.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/travel/TravelEventManager.h"

namespace game {

class BoosterSaleManager;
class HelpUkraineDialogManager;

/// All timed events, in their order.
class SpecialEventsManager : public Object {
public:
    void init();
    /// Behind those that are there.
    void add(IEventsManager* manager) { _managersList.emplace_back(manager); }
    /// Every event reads its configuration again: at the start, with a new session, and on entering the map.
    void refreshData();

    TravelEventManager* TravelEvent() const { return _travel; }
    LevelUpManager* levelUp() const { return _levelUp; }

    Ref<BoosterSaleManager> boosterSale;
    Ref<HelpUkraineDialogManager> helpUkraineManager;

    // Not built yet: nothing as long as the event isn't there.
    Ref<BuildEventManager> buildEvent;
    Ref<ExpeditionManager> expedition;
    Ref<CompetitionManager> competitions;

private:
    std::vector<Ref<IEventsManager>> _managersList;
    Ref<TravelEventManager> _travel;
    Ref<LevelUpManager> _levelUp;
};

}  // namespace game
