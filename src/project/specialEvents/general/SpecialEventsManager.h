#pragma once
#include "project/specialEvents/competition/managers/CompetitionManager.h"
#include "project/specialEvents/expedition/model/ExpeditionManager.h"
#include "project/specialEvents/halloween/BuildEventManager.h"
#include "project/specialEvents/levelUp/LevelUpManager.h"
#include "project/specialEvents/travel/TravelEventManager.h"
#include "teskFramework/Framework.h"

namespace game {

/// All timed events, in their order.
class SpecialEventsManager : public Object {
public:
    void init();
    /// Every event reads its configuration again.
    void refreshData() {}

    TravelEventManager* TravelEvent() const { return _travel; }
    LevelUpManager* levelUp() const { return _levelUp; }

    // Nothing as long as the event isn't there.
    Ref<BuildEventManager> buildEvent;
    Ref<ExpeditionManager> expedition;
    Ref<CompetitionManager> competitions;

private:
    Ref<TravelEventManager> _travel;
    Ref<LevelUpManager> _levelUp;
};

}  // namespace game
