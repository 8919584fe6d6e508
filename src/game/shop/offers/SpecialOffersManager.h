#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Not built yet: offers for players who have paid before.
class SpecialOffersManager : public Object {
public:
    /// Reads the configuration again.
    void setExternalGroupsConfig() {}
    /// What to show now, or none.
    Value getSpecialOfferData() { return {}; }
};

}  // namespace game
