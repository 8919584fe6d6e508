#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A wall that loses a level with each hit: one to three blocks of ice, and above that a cabinet, open or
/// shut, with three blocks in it.
class IceWallTile : public Tile {
public:
    explicit IceWallTile(const TileSetup& setup);

    int iceWallNum() const { return _iceWallNum; }
    void onHit(const Hit& hit) override;
    TileSetup describe() const override;

private:
    void createImage() override;
    void showHit();
    void burstCabinet();
    void throwWreck(Node* part, Point offset);
    void shake();

    int _iceWallNum;
    Weak<Node> _look;
    Weak<DelayedCall> _shaking;
};

}  // namespace game
