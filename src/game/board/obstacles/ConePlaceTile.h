#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A squirrel in its tree, which throws a cone to the goal for every hit, and never leaves. Hits that come
/// together share one throw.
class ConePlaceTile : public Tile {
public:
    using Tile::Tile;

    void onHit(const Hit& hit) override;

private:
    void createImage() override;
    void throwCones();

    int _conesInHand = 0;
    Weak<Movie> _movie;
    Weak<DelayedCall> _throw;
};

}  // namespace game
