#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A rocket in a crate. Lines light it only from the crate's open side, where its fuse hangs out; the third
/// hit launches it.
class FirecrackerTile : public Tile {
public:
    static constexpr int START_COUNT = 3;

    explicit FirecrackerTile(const TileSetup& setup)
        : Tile(setup), _quarters(setup.tileNum - TileFirecracker1) {}

    int matchedCount() const { return _matchedCount; }
    bool canMatch(Direction side) const;

    void onHit(const Hit& hit) override;
    void onLevelCreated() override;
    TileSetup describe() const override;

    /// The editor turns it a quarter further; `describe` tells its new kind.
    void tileNumUp();

protected:
    void createImage() override;

private:
    double degrees() const { return 90 * _quarters; }
    void showHit();
    void light(MovieName wick, const Spot& spot);
    void launch();

    int _quarters;  // clockwise; at 0 the nose points right, and the left side is open
    int _matchedCount = 0;
    Ref<Group> _rocket;
    Ref<Movie> _wick;
};

}  // namespace game
