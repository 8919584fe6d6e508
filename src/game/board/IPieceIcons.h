#pragma once

namespace game {

class Tile;
class TileMatrix;

/// Things that an event lays on the pieces of a level, to be collected with them. Its card hands them to the
/// board by `BoardSetup::icons`.
class IPieceIcons {
public:
    virtual void addStartUpIcons(const TileMatrix& tiles) = 0;
    virtual void tryAddIconForFallingTile(Tile* tile) = 0;
    /// The board has come to a stop.
    virtual void resetFallTilesRandomValues() {}
    virtual void removeTileWithIcon(Tile* tile) = 0;

protected:
    ~IPieceIcons() = default;
};

}  // namespace game
