#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: a clock that the player can't set: the device's, corrected by the server's.
class OnlineTimeManager : public Object {
public:
    void tryToGetTimeAfterPPAccepted() {}
};

}  // namespace game
