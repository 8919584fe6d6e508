/*
 * Draws a gift under the snow, tells how much still covers it, and plays its departure. build
 * creates the content and then sets the rotation, which fills the list of covered cells and draws.
 * Once uncover is called, timers lead through reveal and squash to flyOff, which starts the flight
 * to the goal, tells the listeners and destroys the gift. loc() may be null while drawing, and the
 * gift is then shown half transparent.
 */
#include "game/board/obstacles/Gift.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/effects/flights/ObstacleFlights.h"
#include "game/board/obstacles/IceWallTile.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/BackTile.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

struct GiftSquash {
    int frames;
    Point scale, skewDegrees;
};
constexpr GiftSquash GIFT_SQUASHES[] = {
    {5, {1.29, 1.57}, {0, -19}}, {13, {1.3, 1.74}, {-14, 0.3}}, {16, {1.22, 1.09}, {0, -1.6}}};
/// A covered gift steps back behind the pieces: pale and cool, where mere shade would turn it to mud.
constexpr ColorMatrix::Rows HOARFROST = {{{0.72, 0, 0, 0.13}, {0, 0.66, 0, 0.14}, {0, 0, 0.6, 0.28}}};
constexpr double REVEAL_DELAY = 0.1, REVEAL_TIME = 0.65;

}  // namespace

Gift::Gift(Cell cell, int num, int rotateNum, Group* layer)
    : cell(cell), num(num), _shape(GiftFactory::shapeOf(num)), _rotateNum(rotateNum), _layer(layer) {}

void Gift::build() {
    BoardElement::build();
    // The content has to exist first, because setRotateNum draws into it. Until then points() is
    // empty.
    createContent(_layer);
    setRotateNum(_rotateNum);
}

void Gift::draw() {
    // The content sits at the middle of the covered cells: for cell {2, 3} and a gift two cells
    // wide and one high, x is 4 blocks and y is 2.5. It is set even without a show, since flyOff
    // starts the flight from here.
    content()->setPosition(Point{cell.j * blockSize(), cell.i * blockSize()} + size() * 0.5);
    if (!hasShow()) return;
    const bool isBright = !loc() || loc()->setup.isForBeginner;
    free(_look);
    StaticMovie* look = addBaked(loc() && isBright ? _shape.firstTimeStill : _shape.still,
                                 {.scale = _shape.scale, .rotation = degrees()});
    if (!isBright) look->setFilter(ColorMatrix(HOARFROST));
    if (!loc()) look->setAlpha(0.4);
    _look = look;
}

void Gift::setRotateNum(int rotateNum) {
    // Out of range falls back to upright, which lets the editor turn by adding one: 3 + 1 = 4
    // becomes ROTATE_NONE.
    _rotateNum = rotateNum < ROTATE_NONE || rotateNum > ROTATE_CLOCKWISE ? ROTATE_NONE : rotateNum;
    _points.clear();
    for (int i = 0; i < extent().i; ++i)
        for (int j = 0; j < extent().j; ++j) _points.push_back(cell + Cell{i, j});
    draw();
}

double Gift::degrees() const {
    return _rotateNum == ROTATE_NONE ? 0 : _rotateNum == ROTATE_CLOCKWISE ? 90 : -90;
}

Cell Gift::extent() const {
    // A quarter turn swaps the sides: the shape with 2 columns and 3 rows covers {3, 2} upright
    // and {2, 3} turned.
    return _rotateNum == ROTATE_NONE ? Cell{_shape.rows, _shape.columns} : Cell{_shape.columns, _shape.rows};
}

Point Gift::size() const { return {extent().j * blockSize(), extent().i * blockSize()}; }

int Gift::getGiftCountIndex() const {
    int layers = 0;
    for (const Cell point : _points)
        if (const BackTile* back = loc()->backMatrix.getValue(point)) layers += back->matchNum;
    return layers;
}

int Gift::getIceCountOverGift() const {
    int levels = 0;
    for (const Cell point : _points) {
        const Tile* tile = loc()->tileMatrix.getValue(point);
        if (tile) levels += tile->lockNum();
        if (const auto* wall = dynamic_cast<const IceWallTile*>(tile)) levels += wall->iceWallNum();
    }
    return levels;
}

void Gift::uncover(double flightDelay) {
    // Set at once, because the gift stays in the list of Gifts until flyOff, and check would
    // uncover it again.
    isWaitingForRemove = true;
    if (hasShow()) after(REVEAL_DELAY, on<&Gift::reveal>(this));
    after(REVEAL_DELAY + REVEAL_TIME, [this, flightDelay] { flyOff(flightDelay); });
    // Lasts FINISH_DELAY longer than the 0.75 seconds until flyOff. The flight delay is not part
    // of it, so the turn does not wait for that.
    loc()->actionHandler->startAction(
        make<WaitAction>(REVEAL_DELAY + REVEAL_TIME + TileAction::FINISH_DELAY));
}

void Gift::reveal() {
    loc()->sounds->presentSound.playSound();
    // Moves the content from its own layer to the effect layer.
    layers()->effect->addChild(content());
    free(_look);
    _look = loopMovie(_shape.reveal, {.scale = _shape.scale, .rotation = degrees()});
    tween(_look, 38 / 60.).to(ROTATION, 0).ease("easeOut");
    squash();
}

void Gift::squash() {
    int frame = 0;
    for (const auto& [frames, scale, skew] : GIFT_SQUASHES) {
        tween(content(), frames / 60.)
            .delay(frame / 60.)
            .to(SCALE_X, scale.x)
            .to(SCALE_Y, scale.y)
            .to(SKEW_X, toRadians(skew.x))
            .to(SKEW_Y, toRadians(skew.y));
        // Each squash starts where the one before ends: at frames 0, 5 and 18, the last ending at
        // 34, or about 0.57 seconds, within REVEAL_TIME.
        frame += frames;
    }
}

void Gift::flyOff(double delay) {
    // Passes on the scale of the last squash, so the flight can begin at the size that the content
    // has reached.
    const FlyingGift::Look look = {_shape.reveal, _shape.flight, _shape.scale,
                                   std::rbegin(GIFT_SQUASHES)->scale};
    GoalFlight::collect<FlyingGift>(TileGift, content()->position(), look, delay);
    removeEvent.dispatch();
    destroy();
}

}  // namespace game
