#include "game/board/actions/ActionHandler.h"

namespace game {

/// Not built yet: single bombs and pairs.
bool ActionHandler::dispatchBombs(const MatchData&) { return false; }

}  // namespace game
