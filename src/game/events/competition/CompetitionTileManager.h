#pragma once
#include "game/app/Framework.h"

namespace game {

class Tile;
class TileMatrix;

/// Not built yet: puts the race's coins on pieces of a level that counts for it, and collects them.
class CompetitionTileManager : public Object {
public:
    void addStartUpIcons(const TileMatrix&) {}
    void tryAddIconForFallingTile(Tile*) {}
    /// The board has come to a stop.
    void resetFallTilesRandomValues() {}
    void removeTileWithIcon(Tile*) {}
};

}  // namespace game
