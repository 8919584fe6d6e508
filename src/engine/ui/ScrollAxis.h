#pragma once
#include <algorithm>

#include "engine/anim/Easing.h"

namespace engine {

/// How far one direction of a scroll area can be scrolled.
struct ScrollRange {
    double min, max;
    double give;  // how far a finger can pull it beyond an end

    double clamped(double position) const { return std::clamp(position, min, max); }
};

/// One direction of a scroll area: follows a finger, flies on when thrown, and comes back from beyond an end.
/// All of it depends on the time alone, not on the pictures in between.
class ScrollAxis {
public:
    /// A throw begins at a speed of way ÷ (seconds · SLOWNESS).
    static constexpr double SLOWNESS = 1.0 / 6;

    double position() const { return _position; }
    /// Where a throw will end; without one, where it is.
    double aim() const { return _motion == Motion::THROWN ? _target : _position; }
    bool isMoving() const { return _motion != Motion::NONE; }

    void stop() { _motion = Motion::NONE; }
    /// Stands still there. If it was put outside the range on purpose, only a finger or a throw brings it
    /// back.
    void stopAt(double position, bool isOnPurpose = false);
    /// The range is another one now.
    void fitInto(const ScrollRange& range);
    /// Beyond an end it gives way less and less; back it follows at once.
    void drag(double distance, const ScrollRange& range);
    /// Slows down on its way. If there is an end before the target, it lands softly on that.
    void throwTo(double target, double seconds);
    /// Goes there by a curve, but never beyond an end.
    void moveTo(double target, double seconds, Easing easing);
    /// Returns softly if it is beyond an end.
    void settle(const ScrollRange& range);

    void advance(double seconds, const ScrollRange& range);

private:
    enum class Motion : uint8_t { NONE, THROWN, LED, PULLED };

    double fly(double seconds, const ScrollRange& range);
    void lead(double seconds, const ScrollRange& range);
    void pull(double seconds, const ScrollRange& range);

    Motion _motion = Motion::NONE;
    double _position = 0;
    bool _isOnPurpose = false;
    double _start = 0, _target = 0;
    double _time = 0, _duration = 0;
    double _speed = 0;  // while it is pulled
    Easing _easing;
};

}  // namespace engine
