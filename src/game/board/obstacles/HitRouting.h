#pragma once
#include "game/board/MatchData.h"

namespace game {

/// Lets the obstacles beside a record, or the one that it strikes, feel it. Who feels what is told by the
/// traits alone. True when that was all: a container has taken its pieces, or it was an obstacle's own.
bool routeToObstacles(MatchData& match, const Cause& cause);

}  // namespace game
