/*
 * Gives three kinds of flight their look and what changes on the way, while GoalFlight moves them
 * and reports the landing. A garland's reel just flies, a pie slice turns, and a gift swaps one
 * movie for another and shrinks.
 */
#include "game/board/effects/flights/ObstacleFlights.h"

#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/effects/names/common.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

FlyingGarland::FlyingGarland(const Route& route, PictureName reel)
    : GoalFlight(route, {.speed = 2000, .easing = "easeInQuad"}), _reel(reel) {}

FlyingPiePiece::FlyingPiePiece(const Route& route, double rotation)
    : GoalFlight(route, {.speed = 2000, .easing = "easeInQuad"}), _rotation(rotation) {}

void FlyingPiePiece::createImage() {
    playMovie(common::pie_piece_turn_right_completion1);
    // Brought to between -180 and 180 so that the slice turns the short way: 350 becomes -10,
    // which is 32 degrees from the final 22 instead of 328.
    content()->setRotation(toRadians(std::remainder(_rotation, 360)));
}

void FlyingPiePiece::onTakeOff(double seconds) {
    // On the same clock as the flight itself, so that the turn ends with the landing even if a
    // pause comes between.
    tween(content(), seconds, globalClock()).to(ROTATION, toRadians(22)).ease("easeOutQuad");
}

FlyingGift::FlyingGift(const Route& route, const Look& look, double delay)
    : GoalFlight(route, {.speed = 1800, .delay = delay + 0.32, .easing = "easeInQuad"}), _look(look) {}

void FlyingGift::createImage() {
    _waiting = loopMovie(_look.waiting, {.scale = _look.scale});
    content()->setScaleX(_look.stretch.x);
    content()->setScaleY(_look.stretch.y);
}

void FlyingGift::onTakeOff(double seconds) {
    _waiting = free(_waiting);
    const Node* gift = loopMovie(_look.flying, {.scale = _look.scale});
    // Both axes end at one value, which also undoes the stretch. With a blockSize of 160, a gift
    // 320 wide goes to 0.5. It gets there after 0.8 of the flight.
    const double fitting = loc()->blockSize / std::max({gift->width(), gift->height(), 1.0});
    tween(content(), 0.8 * seconds).to(SCALE_X, fitting).to(SCALE_Y, fitting);
}

}  // namespace game
