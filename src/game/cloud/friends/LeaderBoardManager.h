#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the friends' leaderboard.
class LeaderBoardManager : public Object {
public:
    /// Asks for the friends' scores of a level, unless they are there; -1 is the one before the next.
    void processCloud(int /*levelNum*/ = -1) {}
};

}  // namespace game
