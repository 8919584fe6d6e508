#pragma once
#include <map>
#include <optional>

#include "game/board/LevelData.h"
#include "game/board/pieces/BackTile.h"
#include "game/board/pieces/TileFactory.h"

/// What the numbers of a level mean on a board, in both directions.
namespace game {

class BackMatrix;
class TileMatrix;

/// What a cell code says.
struct CellPlan {
    static constexpr int NO_PIECE = 0, ANY_COLOR = -1;

    bool isHole = false;
    Floor floor = {};
    int piece = NO_PIECE;  // or a bomb's kind
    int lockNum = 0;

    static CellPlan ofCode(int code);
    /// Outside the level, and past the end of a short row, there are holes.
    static CellPlan at(const LevelData& level, Cell cell);
    /// Nothing for what no code says.
    std::optional<int> code() const;

    bool operator==(const CellPlan&) const = default;
};

/// Whether a level can put a bubble on it. Every other obstacle takes the bubble's place.
bool canWearBubble(int kind);
/// Whether a level names it in a `FIXED_TILE` entry: every piece that has no `PlacedType` of its own.
bool isPlacedByNumber(int kind);
/// The piece that an entry places; of kind 0 for bubbles and gifts.
TileSetup setupOf(const OtherTileData& entry);
/// The entry that places a piece: a fixed one for what has no type of its own.
OtherTileData entryOf(const TileSetup& setup);
/// Whether it lies inside the level with all its cells, and is of a kind that exists. Others are passed over.
bool isUsable(const OtherTileData& entry, const LevelData& level);

/// How much of everything a level starts with, by the kind of its goal.
class Census {
public:
    explicit Census(const LevelData& level);

    int operator[](int goal) const;

private:
    std::map<int, int> _counts;
};

/// What stands in the grids becomes the level's board, with all colours fixed. Its gifts stay.
void layInto(LevelData& level, const BackMatrix& backs, const TileMatrix& tiles);
/// A board as a level that would start as it stands now.
LevelData levelOf(const GameLocation& board);

}  // namespace game
