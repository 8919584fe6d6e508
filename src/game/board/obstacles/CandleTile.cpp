/*
 * Lights a candle at its first hit and keeps its light moving from then on. onHit() collects it
 * for the goal at once and leaves the look to showLit(), which builds the burning picture from the
 * back, the candle, the glow and the flame. The glow's tweens call flicker() in turn without an
 * end, while the flame is a looping movie.
 */
#include "game/board/obstacles/CandleTile.h"

#include <algorithm>

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/pieces/names/common.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

int CandleTile::getCandleProgress() const {
    if (_isFired) return 0;
    const auto isOpen = [](const Tile* tile) {
        return tile && !TileFactory::isObstacleTile(tile->tileNum) && tile->lockNum() == 0;
    };
    // An empty place, an obstacle and a locked piece all count as blocked. With two open sides the
    // result is 3, with four it is 1.
    return 5 - static_cast<int>(std::ranges::count_if(loc()->tileMatrix.getTileNeighbours(cell), isOpen));
}

void CandleTile::onHit(const Hit& hit) {
    // A burning candle ignores hits, so it is collected only once.
    if (hit.match.goesToSock() || _isFired) return;
    _isFired = true;
    loc()->collect(TileCandle, pos);
    if (hasShow()) showLit();
}

void CandleTile::showLit() {
    if (!loc()->countsAtOnce()) loc()->sounds->play(CandleS);
    _image = free(_image);
    addBaked(common::candleBack);
    addBaked(common::oneCanclle, {-76, -42});
    _glow = addPicture(common::candle_e, {.y = -42, .scale = 0});
    // The flicker starts when the glow has sprung up, because both change its SCALE. It starts
    // downwards, from 4 to between 2 and 2.5.
    tween(_glow, 0.2).to(SCALE, 4 * blockScale()).ease("easeOutBack").onComplete(on(this, [this] {
        flicker(false);
    }));
    showFlame();
    const Weak<Movie> spark = playMovie(common::fire_on);
    after(lengthOf(common::fire_on), [spark] { free(spark); });
}

/// No two flames sway alike.
void CandleTile::showFlame() {
    Movie* flame = loopMovie(common::candle_e1_anim, {.y = -32, .scale = 0});
    if (!flame) return;
    // A random first frame keeps candles that are lit together out of step.
    flame->goTo(loc()->showChance.between(0, flame->numFrames() - 1));
    const Goal* goal = loc()->goals->find(TileCandle);
    const double scale = 2 * blockScale();
    // An odd number of candles shown at the goal mirrors the flame.
    tween(flame, 0.2).to(SCALE_X, goal && goal->grabbedViewCount % 2 ? -scale : scale).to(SCALE_Y, scale);
}

// Each tween ends by starting the opposite one: up to a scale of 3 to 3.6 and an alpha of 0.6 to
// 0.8, then down to 2 to 2.5 and 0.5.
void CandleTile::flicker(bool isUp) {
    Chance& chance = loc()->showChance;
    const double scale = (isUp ? chance.between(300, 360) : chance.between(200, 250)) / 100.;
    const double alpha = isUp ? chance.between(6, 8) / 10. : 0.5;
    tween(_glow, chance.between(2, 3) / 10.)
        .to(SCALE, scale * blockScale())
        .to(ALPHA, alpha)
        .onComplete(on(this, [this, isUp] { flicker(!isUp); }));
}

}  // namespace game
