/*
 * Sends the picture of a collected piece to its goal and scatters sparkles behind it. GoalFlight
 * runs the course: build() makes the image, onTakeOff() adds the change of size once the delay is
 * over, and land() ends it. Meanwhile step() puts out a TileEffect now and then, which lives on
 * its own. loc()->turn.flyingTileCount is shared by the flights, so each build() needs its land().
 */
#include "game/board/effects/flights/FlyingTile.h"

#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/names/common.h"
#include "game/board/names/common.h"
#include "game/board/pieces/TileFactory.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/common.h"

namespace game {
namespace {

// A kind that isn't in the table gets its look from createImage()'s other branches.
struct FlyingLook {
    int kind;
    PictureName picture;
    double scale = 1;
};

/// Those that don't fly as they stand on the board. The picture of a sock is as large as the largest.
constexpr FlyingLook FLYING_LOOKS[] = {{TileSnowmanPlace, common::snowman1_e1},
                                       {TileBag, common::bag3_new},
                                       {TileCandle, common::fire_particle2, 1.5},
                                       {TileSecondCookiesId, common::tile_coockies_el1},
                                       {TileSock1, common::sock3, 0.4},
                                       {TileSock2, common::sock3, 0.74},
                                       {TileSock3, common::sock3}};

}  // namespace

// Over 3000 units a TileMinion takes 1.5 seconds and another kind 2.
FlyingTile::FlyingTile(const Route& route, int colorNum, double delay)
    : GoalFlight(route, {.speed = colorNum == TileMinion ? 2000.0 : 1500.0, .delay = delay}),
      _colorNum(colorNum) {}

void FlyingTile::build() {
    GoalFlight::build();
    // Counted before the delay has run, so a piece that still waits to take off is in the count as
    // well.
    ++loc()->turn.flyingTileCount;
    startStepping();
}

void FlyingTile::createImage() {
    const auto* look = std::ranges::find(FLYING_LOOKS, _colorNum, &FlyingLook::kind);
    if (look != std::end(FLYING_LOOKS))
        addPicture(look->picture, {.scale = look->scale});
    else if (_colorNum == TileBasket)
        playMovie(common::basket_mc1)->stop();
    else
        addPicture(TileFactory::getTileStrByNum(_colorNum),
                   {.rotation = _colorNum <= TileBaseCone ? 10.0 : 0});
}

/// It arrives as large as a cell at the most, which is what the panel has room for.
void FlyingTile::onTakeOff(double seconds) {
    // The 1.0 keeps the division from failing on an empty image. With a blockScale of 0.8 and a
    // picture 240 wide, the choice is between 1.25 and 0.75, and the smaller wins.
    const double size = std::max({content()->width(), content()->height(), 1.0});
    Tween& change = tween(content(), seconds).to(SCALE, std::min(1 / loc()->blockScale, 180 / size));
    if (_colorNum == TileBaseCone) change.to(ROTATION, toRadians(loc()->showChance.coin() ? 360 : -360));
}

void FlyingTile::step() {
    // The first step gives nothing, the second a sparkle, and so on by turns.
    if (++_steps % 2) return;
    // The coin is tossed for a candle too, though its sparkles have just one picture.
    const PictureName white = loc()->showChance.coin() ? common::effect_p2 : common::effect_p4;
    show<TileEffect>(content()->localToGlobal({}), _colorNum == TileCandle ? common::fire_particle : white);
}

void FlyingTile::land() {
    // Taken back before the goal shows the piece, so whatever reacts to the goal's new view finds
    // this flight already gone from the count.
    --loc()->turn.flyingTileCount;
    GoalFlight::land();
}

void TileEffect::build() {
    BoardElement::build();
    Chance& chance = loc()->showChance;
    const auto near = [&] { return 20 * chance.real() - 10; };
    const auto hundredths = [&](int low, int high) { return chance.between(low, high) / 100.0; };

    Group* layer = loc()->layers->particle;
    // The trail hands over a screen position, which has to be turned into the layer's own before
    // the sparkle is moved by up to 10 units each way.
    const Point place = layer->globalToLocal(_place) + Point{near(), near()};
    createContent(layer, place);
    // The size then comes from the content alone, which the tweens below change.
    addPicture(_picture)->setScale(1);
    content()->setScale(0);

    const double driftTime = hundredths(30, 60);
    tween(content(), 0.1).to(SCALE, hundredths(80, 90));
    // The drift lasts at least 0.3 seconds and the lighting up 0.1, so the fading, which waits for
    // the drift, never fights with the first tween over SCALE.
    tween(content(), driftTime).to(X, place.x + (chance.coin() ? 40 : -40)).to(Y, place.y - 80);
    tween(content(), hundredths(10, 30))
        .delay(driftTime)
        .to(SCALE, 0)
        .to(ALPHA, 0)
        .onComplete(on<&TileEffect::destroy>(this));
}

}  // namespace game
