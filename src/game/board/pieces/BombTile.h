#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// An area bomb, a cross bomb or a colour bomb as it waits in its cell. It falls like a colour, but is never
/// part of a line. What it does when it goes off is an action's business.
class BombTile : public Tile {
public:
    explicit BombTile(const TileSetup& setup) : Tile(setup), howCreated(setup.howCreated) {}

    const BombOrigin howCreated;

    TileSetup describe() const override;

private:
    void createImage() override;
    void idle(Movie* birth);
};

}  // namespace game
