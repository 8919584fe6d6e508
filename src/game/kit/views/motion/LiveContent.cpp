/*
 * Pulses an object by two tweens that start each other: the end of `shrink` calls `grow`, and the
 * other way round. `_tween` is the one running now, kept so that `stop` and `resume` can take it
 * off the clock and put it back.
 */
#include "game/kit/views/motion/LiveContent.h"

namespace game {

// The scale found here is the measure for the rest: at 2, a factor of 1.03 sets 2.06.
LiveContent::LiveContent(Node* object, const LiveContentScalesConfig& scales)
    : _object(object), _scaleX(object->scaleX()), _scaleY(object->scaleY()), _scales(scales) {}

void LiveContent::build() {
    setScale(_scales.max_scale);
    shrink();
}

void LiveContent::stop() {
    if (_tween) _tween->leaveClock();
}

void LiveContent::resume() {
    if (_tween) globalClock()->add(_tween);
}

void LiveContent::reset() {
    stop();
    setScale(1);
    shrink();
}

void LiveContent::destroy() {
    // From here on `stop` and `resume` do nothing.
    _tween = nullptr;
    globalClock()->removeTweens(_object);
    setScale(1);
}

void LiveContent::shrink() { tweenTo(_scales.min_scale, on<&LiveContent::grow>(this)); }
void LiveContent::grow() { tweenTo(_scales.max_scale, on<&LiveContent::shrink>(this)); }

void LiveContent::tweenTo(double scale, Callback<> then) {
    _tween = &globalClock()
                  ->tween(_object, _scales.scale_time)
                  .to(SCALE_X, scale * _scaleX)
                  .to(SCALE_Y, scale * _scaleY)
                  .onComplete(std::move(then));
}

void LiveContent::setScale(double scale) {
    _object->setScaleX(scale * _scaleX);
    _object->setScaleY(scale * _scaleY);
}

}  // namespace game
