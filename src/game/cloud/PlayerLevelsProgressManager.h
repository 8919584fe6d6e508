#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the player's stars and scores on the server.
class PlayerLevelsProgressManager : public Object {
public:
    EventSender<> starsUpdatedEvent{this};

    /// The friends' scores of a level, counted from 0, as far as they have come.
    Value::List getPreLoadedScoreDataByLevel(int /*index*/) const { return {}; }
    /// The current player's own only go when it's forced.
    void removeLevelData(std::string_view /*playerId*/, bool /*isForced*/) {}
};

}  // namespace game
