#include "game/events/fortuneWheel/spin/WheelMotion.h"

#include <cmath>

namespace game {

namespace {

constexpr double FULL = 360, FULL_SPINS = 2;
constexpr double SPEED_MAX = 10, SPEED_UP = 1, SLOWER = 0.98, SLOWEST = 0.06;

/// From full speed to a stop.
double wayToStop() {
    double way = 0;
    for (double speed = SPEED_MAX; speed > SLOWEST; way += speed) speed *= SLOWER;
    return way;
}

/// How far a pin bends the arrow, `way` degrees after it has met it.
double bentBy(double way, double width) {
    constexpr double FARTHEST = -60;
    const double rest = way / width - 1;
    return FARTHEST * std::sqrt(1 - rest * rest);
}

}  // namespace

void WheelMotion::start(int sector, bool swingsBack, double offset) {
    const double half = _sector / 2, shift = (offset * _sector - half) / 2;
    _phase = UP;
    _swingsBack = swingsBack;
    _speed = _path = _arrow = 0;
    _fullSpeedPath = FULL_SPINS * FULL + sector * _sector + half + shift - wayToStop();
    if (swingsBack) _fullSpeedPath += half - shift + 1;
}

WheelMotion::Step WheelMotion::step() {
    Step step;
    if (_phase == OFF) return step;
    move(step);
    moveArrow(step);
    return step;
}

void WheelMotion::move(Step& step) {
    constexpr double BACK_SPEED = -0.16, BACK_STOP = -0.04, BACK_UP_SPEED = 0.02;
    switch (_phase) {
        case OFF:
            return;
        case UP:
            _speed += SPEED_UP;
            if (_speed >= SPEED_MAX) _phase = MAX;
            _path += _speed;
            step.isRushing = true;
            return;
        case MAX:
            _path += _speed;
            step.isRushing = true;
            if (_path < _fullSpeedPath) return;
            _path = _fullSpeedPath;
            _phase = DOWN;
            step.beginsToSlow = true;
            return;
        case DOWN:
            _speed *= SLOWER;
            if (_speed <= SLOWEST) {
                _speed = 0;
                _phase = _swingsBack ? BACK_UP : OFF;
            }
            break;
        case BACK_UP:
            _speed -= BACK_UP_SPEED;
            if (_speed <= BACK_SPEED) _phase = BACK_DOWN;
            break;
        case BACK_DOWN:
            _speed *= SLOWER;
            if (_speed >= BACK_STOP) {
                _speed = 0;
                _phase = OFF;
            }
            break;
    }
    _path += _speed;
    step.stops = _phase == OFF;
}

void WheelMotion::moveArrow(Step& step) {
    constexpr double BEFORE = 2, WIDTH = 9, SPRING = 0.86;
    const auto isTouched = [](double way) { return way >= 0 && way <= WIDTH; };
    double way = std::fmod(_path, _sector) + BEFORE;
    if (way >= _sector) way -= _sector;
    step.isClicking = isTouched(way);
    if (!step.isClicking) way -= _speed / 2;
    if (isTouched(way)) _arrow = bentBy(way, WIDTH);
    _arrow *= SPRING;
    if (_arrow > -1) _arrow = 0;
}

}  // namespace game
