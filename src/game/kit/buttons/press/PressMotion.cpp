#include "game/kit/buttons/press/PressMotion.h"

namespace game {

void PressMotion::begin() {
    if (_last && _last->clock()) return;
    _scaleX = _object->scaleX();
    _scaleY = _object->scaleY();
    _place = _object->position();
    _isShifted = false;
}

Tween& PressMotion::moveTo(const Pose& pose, double seconds) {
    Tween& tween = globalClock()->tween(_object, seconds);
    tween.to(SCALE_X, _scaleX * pose.scaleX).to(SCALE_Y, _scaleY * pose.scaleY);
    _isShifted |= pose.shift != Point{};
    if (_isShifted) tween.to(X, _place.x + pose.shift.x).to(Y, _place.y + pose.shift.y);
    _last = &tween;
    return tween;
}

void PressMotion::bounce(const Pose& squeezed, const Pose& stretched) {
    begin();
    moveTo(squeezed, 0.0825);
    moveTo(stretched, 0.1485).delay(0.0825);
    moveBack(0.099).delay(0.231);
}

void PressMotion::stop() {
    if (_last) _last->leaveClock();
}

}  // namespace game
