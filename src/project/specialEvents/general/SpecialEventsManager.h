#pragma once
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

private:
    Ref<TravelEventManager> _travel;
};

}  // namespace game
