#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/HitRouting.h"

namespace game {

/// Not built yet: exits and cups.
bool ActionHandler::dispatchObstacles(MatchData& match, const Cause& cause) {
    return routeToObstacles(match, cause);
}

}  // namespace game
