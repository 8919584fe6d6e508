#include "engine/ui/ScrollAxis.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr double NEARLY = 0.5;   // units: nobody sees the rest of the way
constexpr double TENSION = 12;   // of the spring at the ends: it is back in about half a second
constexpr double MOMENT = 1e-6;  // frames don't add up to whole seconds exactly

}  // namespace

void ScrollAxis::stopAt(double position, bool isOnPurpose) {
    _position = position;
    _isOnPurpose = isOnPurpose;
    _motion = Motion::NONE;
}

void ScrollAxis::fitInto(const ScrollRange& range) {
    const bool findsBackItself = _motion == Motion::THROWN || _motion == Motion::PULLED;
    if (!findsBackItself && !_isOnPurpose) _position = range.clamped(_position);
}

void ScrollAxis::drag(double distance, const ScrollRange& range) {
    const double end = distance > 0 ? range.max : range.min;
    const double free = distance > 0 ? std::max(0.0, end - _position) : std::min(0.0, end - _position);
    const double inside = std::abs(distance) < std::abs(free) ? distance : free;
    stopAt(_position + inside);
    const double further = std::abs(distance - inside), beyond = std::abs(_position - end);
    if (further == 0 || beyond >= range.give) return;
    // Half the finger's pace at first; as a curve of the whole way, so that many small moves give the same.
    const double left = (range.give - beyond) * std::exp(-further / (2 * range.give));
    _position = end + std::copysign(range.give - left, distance);
}

void ScrollAxis::throwTo(double target, double seconds) {
    _motion = Motion::THROWN;
    _target = target;
    _duration = seconds;
}

void ScrollAxis::moveTo(double target, double seconds, Easing easing) {
    _motion = Motion::LED;
    _start = _position;
    _target = target;
    _time = 0;
    _duration = seconds;
    _easing = std::move(easing);
}

void ScrollAxis::settle(const ScrollRange& range) {
    if (range.clamped(_position) == _position) return;
    _motion = Motion::PULLED;
    _speed = 0;
}

void ScrollAxis::advance(double seconds, const ScrollRange& range) {
    if (_motion == Motion::LED) lead(seconds, range);
    if (_motion == Motion::THROWN) seconds = fly(seconds, range);
    if (_motion == Motion::PULLED) pull(seconds, range);
}

/// Gives back what is left of the time when it meets an end.
double ScrollAxis::fly(double seconds, const ScrollRange& range) {
    const double slowness = _duration * SLOWNESS;
    const double way = _target - _position, beyond = _target - range.clamped(_target);
    if (beyond != 0) {
        const bool isBefore = way / beyond > 1;
        const double untilEnd = isBefore ? slowness * std::log(way / beyond) : 0;
        if (untilEnd < seconds) {
            _motion = Motion::PULLED;
            _speed = isBefore ? beyond / slowness : 0;
            if (isBefore) _position = range.clamped(_target);
            return seconds - untilEnd;
        }
    }
    _position = _target - way * std::exp(-seconds / slowness);
    if (std::abs(_target - _position) < NEARLY) stopAt(_target);
    return 0;
}

void ScrollAxis::lead(double seconds, const ScrollRange& range) {
    _time += seconds;
    const bool isThere = _time > _duration - MOMENT;
    _position = range.clamped(_start + (_target - _start) * (isThere ? 1 : _easing(_time / _duration)));
    if (isThere) _motion = Motion::NONE;
}

/// A spring that doesn't swing: out by the speed it came with, but no further than a finger could pull it,
/// and softly back.
void ScrollAxis::pull(double seconds, const ScrollRange& range) {
    const double fastest = range.give * TENSION * std::numbers::e;
    _speed = std::clamp(_speed, -fastest, fastest);
    const double end = range.clamped(_position), beyond = _position - end;
    const double push = _speed + TENSION * beyond, fading = std::exp(-TENSION * seconds);
    _position = end + (beyond + push * seconds) * fading;
    _speed = (_speed - TENSION * push * seconds) * fading;
    if (std::abs(_position - end) < NEARLY && std::abs(_speed) < NEARLY * TENSION) stopAt(end);
}

}  // namespace engine
