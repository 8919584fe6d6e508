#pragma once
#include "game/app/Framework.h"
#include "game/calendar/IEventsManager.h"

namespace game {

/// All timed events, in their order.
class SpecialEventsManager : public Object {
public:
    void init();
    /// Behind those that are there.
    void add(IEventsManager* manager) { _managersList.emplace_back(manager); }
    /// Every event reads its configuration again: at the start, with a new session, and on entering the map.
    void refreshData();

private:
    std::vector<Ref<IEventsManager>> _managersList;
};

}  // namespace game
