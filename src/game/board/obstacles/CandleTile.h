#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A candle in a dark window. The first hit lights it, and it burns to the end of the level.
class CandleTile : public Tile {
public:
    using Tile::Tile;

    bool isFired() const { return _isFired; }
    /// How hard it still is to reach: 0 when it burns, else 1, and one more for each side that is blocked.
    int getCandleProgress() const;

    void onHit(const Hit& hit) override;
    bool canTakeMitten() const override { return !_isFired; }

private:
    void showLit();
    void showFlame();
    void flicker(bool isUp);

    bool _isFired = false;
    Weak<Image> _glow;
};

}  // namespace game
