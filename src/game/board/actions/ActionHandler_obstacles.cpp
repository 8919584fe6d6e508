#include "game/board/actions/ActionHandler.h"

namespace game {

/// Not built yet: which obstacles a record hits.
void ActionHandler::route(MatchData&, const Cause&) {}

/// Not built yet: exits, cups, and hits on an obstacle's own cell.
bool ActionHandler::dispatchObstacles(MatchData&, const Cause&) { return false; }

}  // namespace game
