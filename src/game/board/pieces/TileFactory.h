#pragma once
#include <span>

#include "game/board/Cell.h"
#include "game/board/MatchData.h"
#include "game/board/TileKind.h"
#include "game/names/ArtName.h"

namespace game {

/// All that makes a piece.
struct TileSetup {
    Cell cell;
    int tileNum = 0;
    int lockNum = 0;
    bool hasBubble = false, isFixedTile = false;
    int sockCount = 0;  // what fills a container, a snowman's hits; 1 for a propagator's minions
    BombOrigin howCreated = BombOrigin::CASCADE;
    int garlandIndex = 0, positionIndex = 0, colorNum = 0;  // of garlands
};

/// Which records reach a piece's `onHit`.
enum class HitBy {
    NOTHING,              // it is taken off like a colour, or not at all
    CONTAINER,            // colours beside it, before anything else; it may take them
    EDGE,                 // colours beside it in a line or a colour ray; any other hit on one of its cells
    NEIGHBOURS,           // each colour or cup of a line beside it; a hit on its own cell
    NEIGHBOURS_AND_RAYS,  // and a colour beside it that a ray takes
};

/// What a kind is: a row of the one table.
struct TileTraits {
    enum Flag { FIXED = 1, ACT_ON_BONUS = 2, STAYS = 4, UNMATCHABLE = 8, DROP_DOWN = 16, GOAL = 32 };

    int kind;
    core::Ref<Tile> (*make)(const TileSetup&);  // nothing for what is only a goal
    PictureName image, iceImage = {};
    int flags = 0;
    HitBy hitBy = HitBy::NOTHING;
    int goal = kind;  // the one that it counts for
    int rows = 1, columns = 1;

    bool isFixed() const { return flags & FIXED; }  // never swapped, never falls
    bool actOnBonus() const { return flags & ACT_ON_BONUS; }
    bool canBeDestroyed() const { return !(flags & STAYS); }
    bool isMatchable() const { return !(flags & (UNMATCHABLE | FIXED)); }  // it makes lines
    bool isDropDown() const { return flags & DROP_DOWN; }
    bool isGoalUnasked() const { return flags & GOAL; }  // a level that lays it wants all of it
};

class TileFactory {
public:
    static std::span<const TileTraits> kinds();
    static const TileTraits& traitsOf(int kind);
    /// It isn't in a grid yet.
    static Tile* create(const TileSetup& setup);

    static PictureName getTileStrByNum(int tileId, bool skipBuildOverride = false);
    static PictureName getIceImageByNum(int tileId);
    static bool isObstacleTile(int tileNum);
};

}  // namespace game
