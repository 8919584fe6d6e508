#pragma once

namespace game {

class GameLocation;

// Each throws at the first thing that is wrong, and says what.

/// What holds whenever a board is still: nothing could fall or match, and all counts add up.
void auditRules(const GameLocation& board);
/// What holds when the win is told: all bombs and moves are used up.
void auditEndPhase(const GameLocation& board);
/// What holds a moment later, when the last hop and the last flight are over.
void auditPicture(const GameLocation& board);

}  // namespace game
