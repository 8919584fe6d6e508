#pragma once

namespace game {

/// How a wheel turns, in numbers: it speeds up, runs, slows down over exactly the way that is left, and may
/// swing back at the end. Angles are in degrees, clockwise; it makes 60 steps a second.
class WheelMotion {
public:
    explicit WheelMotion(int sectors) : _sector(360.0 / sectors) {}

    /// The arrow will point into that sector, from 0 on; `offset` is from 0 to 1. With a swing back it passes
    /// the sector's end first.
    void start(int sector, bool swingsBack, double offset);

    /// What has happened in a step.
    struct Step {
        bool isRushing = false;   // one hears it turn
        bool isClicking = false;  // a pin has met the arrow
        bool beginsToSlow = false, stops = false;
    };
    Step step();
    bool isMoving() const { return _phase != OFF; }

    double angle() const { return _path; }
    double arrowAngle() const { return _arrow; }

private:
    enum Phase { OFF, UP, MAX, DOWN, BACK_UP, BACK_DOWN };

    void move(Step& step);
    void moveArrow(Step& step);

    double _sector;
    Phase _phase = OFF;
    bool _swingsBack = false;
    double _speed = 0, _path = 0, _fullSpeedPath = 0, _arrow = 0;
};

}  // namespace game
