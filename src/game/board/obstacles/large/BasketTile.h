/*
 * Fits ContainerTile to a basket that accepts one colour, with its own hit counter and animations.
 */
#pragma once
#include "game/board/obstacles/large/ContainerTile.h"

namespace game {

/// The basket takes bows, and nothing else.
class BasketTile : public ContainerTile {
public:
    explicit BasketTile(const TileSetup& setup);

protected:
    void createImage() override;

    bool accepts(int colorNum) const override { return colorNum == TileBaseBow; }
    HitCount& hitCount() const override;
    // Has to cover playClosingAnimation, since the container waits this long after the last
    // landing.
    double closingTime() const override;
    void playOpeningAnimation() override;
    void onFlyingTileStart() override;
    void playClosingAnimation() override;

private:
    void play(MovieName name);

    // The one movie on show; play frees it before adding the next.
    Ref<Movie> _movie;
};

}  // namespace game
