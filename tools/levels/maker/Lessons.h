#pragma once
#include "game/board/LevelData.h"

namespace game {
struct TipScript;
}

namespace levels {

/// How a lesson went on the real board.
struct Rehearsal {
    int stepsDone = 0;  // all of them, unless one can't be done or the level is won too early
    int surprises = 0;  // waves of lines that no step has asked for
};

Rehearsal rehearse(const game::LevelData& level, const game::TipScript& script, uint64_t seed);

/// The level with all its colours fixed, so that every step can be done whatever falls, and as little else
/// happens as can be. Throws when there is no such fill.
game::LevelData fillForLesson(const game::LevelData& level, const game::TipScript& script);

}  // namespace levels
