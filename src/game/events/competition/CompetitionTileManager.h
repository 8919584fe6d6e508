#pragma once
#include "game/app/Framework.h"
#include "game/board/IPieceIcons.h"

namespace game {

/// Not built yet: puts the race's coins on pieces of a level that counts for it, and collects them.
class CompetitionTileManager : public Object, public IPieceIcons {
public:
    void addStartUpIcons(const TileMatrix&) override {}
    void tryAddIconForFallingTile(Tile*) override {}
    void removeTileWithIcon(Tile*) override {}
};

}  // namespace game
