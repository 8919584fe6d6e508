#pragma once
#include "game/app/Framework.h"
#include "game/events/IEventsManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/levelUp/LevelUpManager.h"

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

    LevelUpManager* levelUp() const { return _levelUp; }

    Ref<BoosterSaleManager> boosterSale;
    Ref<HelpUkraineDialogManager> helpUkraineManager;

    // Not built yet: nothing as long as the event isn't there.
    Ref<CompetitionManager> competitions;

private:
    std::vector<Ref<IEventsManager>> _managersList;
    Ref<LevelUpManager> _levelUp;
};

}  // namespace game
