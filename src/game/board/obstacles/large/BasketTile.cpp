/*
 * Gives the general container its basket looks: the mouth and landing sounds, and one movie each
 * for opening, catching and closing. ContainerTile decides when these run; each call swaps the
 * current movie.
 */
#include "game/board/obstacles/large/BasketTile.h"

#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/pieces/names/common.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"

namespace game {
namespace {

constexpr SoundClass BASKET_SOUNDS[] = {FillBasket1_Snd, FillBasket2_Snd, FillBasket3_Snd, FillBasket4_Snd};
constexpr ContainerKind BASKET = {{80, 80}, {0, -24}, 0, 0, BASKET_SOUNDS};

}  // namespace

BasketTile::BasketTile(const TileSetup& setup) : ContainerTile(setup, BASKET) {}

HitCount& BasketTile::hitCount() const { return loc()->hits.basket; }
// The length of the very movie that playClosingAnimation starts, because onHit adds it to the
// turn's wait.
double BasketTile::closingTime() const { return lengthOf(common::basket_mc3); }

void BasketTile::createImage() {
    play(common::basket_mc1);
    // At rest the basket shows the opening movie, halted.
    if (_movie) _movie->stop();
}

void BasketTile::playOpeningAnimation() { play(common::basket_mc1); }
void BasketTile::onFlyingTileStart() { play(common::basket_mc2); }
void BasketTile::playClosingAnimation() { play(common::basket_mc3); }

void BasketTile::play(MovieName name) {
    free(_movie);
    _movie = playMovie(name);
    if (_movie) _content->setChildIndex(_movie, 0);  // under the counter
}

}  // namespace game
