#pragma once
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

private:
    Ref<TravelEventManager> _travel;
    Ref<LevelUpManager> _levelUp;
};

}  // namespace game
