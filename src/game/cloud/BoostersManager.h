#pragma once
#include "core/Value.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Keeps the boosters that the player owns the same here and on the server, and brings gifts of the studio.
class BoostersManager : public Controller {
public:
    /// Whenever the player's record was read from the server. `update` takes what has to be written back to
    /// it; there is always something.
    void syncItems(const Value& player, Value& update);
    /// Only the gifts.
    void syncExtraBoosters(const Value& player, Value& update);
    /// That update has arrived.
    void onGiftsCleared();

    /// For a player who begins anew.
    void setDefaultBoostersCount();
};

}  // namespace game
