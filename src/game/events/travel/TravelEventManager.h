#pragma once
#include "game/events/travel/LocationsPackData.h"

namespace game {

/// Not built yet: the weekly journey through countries.
class TravelEventManager : public Object {
public:
    /// Where the player is, or nothing.
    LocationsPackData* getCurrentEventActiveLocation() const { return _location; }
    void setActiveLocation(LocationsPackData* location) { _location = location; }

private:
    Ref<LocationsPackData> _location;
};

}  // namespace game
