#pragma once
#include "game/app/Framework.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/travel/TravelEventManager.h"

namespace game {

class BoosterSaleManager;

/// Not built yet: all timed events, in their order.
class SpecialEventsManager : public Object {
public:
    void init();
    /// Every event reads its configuration again.
    void refreshData();

    TravelEventManager* TravelEvent() const { return _travel; }
    LevelUpManager* levelUp() const { return _levelUp; }

    Ref<BoosterSaleManager> boosterSale;

    // Nothing as long as the event isn't there.
    Ref<BuildEventManager> buildEvent;
    Ref<ExpeditionManager> expedition;
    Ref<CompetitionManager> competitions;

private:
    Ref<TravelEventManager> _travel;
    Ref<LevelUpManager> _levelUp;
};

}  // namespace game
