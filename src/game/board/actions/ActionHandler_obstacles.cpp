#include "game/board/actions/ActionHandler.h"

namespace game {

/// Not built yet: which obstacles a record hits; exits and cups.
bool ActionHandler::dispatchObstacles(MatchData&, const Cause&) { return false; }

}  // namespace game
