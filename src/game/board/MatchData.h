#pragma once
#include <vector>

#include "core/Object.h"
#include "game/board/Cell.h"

namespace game {

class Tile;

/// Why pieces are hit. It decides their score, and which obstacles feel it.
enum class MatchType {
    NONE,  // a line, or a bomb that the player has set off
    BY_ARROW,
    BY_BOMB1,
    BY_COLOR_BOMB,
    BY_DOUBLE_BOMB1,
    BY_DOUBLE_ARROW,
    BY_DOUBLE_COLOR_BOMB,
    BY_BOMB1_AND_ARROW,
    BY_MITTEN,
    BY_LIGHTNING
};

/// Where a bomb came from, as the logs count it.
enum class BombOrigin { CASCADE, MOVE, BOOSTER, LEVEL };

/// Something is to happen to these cells: a line, one piece that is hit, a bomb or a pair that goes off, an
/// item that leaves.
struct MatchData {
    int colorNum = 0;
    std::vector<Cell> coordinates;
    int extraColorNum = -1;  // the other bomb of a pair, or what a bomb was swapped with
    bool goesToInnerChimney = false;
    BombOrigin howCreated = BombOrigin::CASCADE;  // of the bomb that it makes
    std::vector<core::Weak<Tile>> tiles = {};     // the containers that have taken it

    /// The bomb that so many cells make, or -1.
    int bonusNum() const;
    bool goesToSock() const { return !tiles.empty(); }
    bool hasTile(const Tile* container) const;
};

/// How records came about.
struct Cause {
    MatchType matchType = MatchType::NONE;
    bool manually = true;  // false in a cascade
    bool withTileEffect = true;
    bool byPuttingBomb = false;  // the cell is about to get a bomb, and so no bubble
};

/// The points for a record.
int scoreOf(const MatchData& match, const Cause& cause = {});

/// A record as one obstacle feels it.
struct Hit {
    MatchData& match;
    const Cause& cause;
    Direction side;  // of the obstacle, on which the hitting cell lies
};

}  // namespace game
