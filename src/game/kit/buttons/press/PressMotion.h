#pragma once
#include "engine/anim/Tween.h"
#include "game/app/Framework.h"

namespace game {

/// Moves an object that a finger presses, always measured from how it stands at rest. Fast taps find it still
/// on its way back: would they take that for rest, each of them left it a little smaller for good.
class PressMotion {
public:
    explicit PressMotion(Node* object = nullptr) : _object(object) {}

    Node* object() const { return _object; }

    /// A finger comes down.
    void begin();
    double restScaleX() const { return _scaleX; }
    double restScaleY() const { return _scaleY; }

    /// So many times as large as at rest, and so far beside that place.
    struct Pose {
        double scaleX = 1, scaleY = 1;
        Point shift = {};
    };
    Tween& moveTo(const Pose& pose, double seconds);
    Tween& moveBack(double seconds) { return moveTo({}, seconds); }
    /// Both poses one after the other and back again, in a third of a second, however long the finger stays.
    void bounce(const Pose& squeezed, const Pose& stretched);
    /// The object keeps the pose that it has.
    void stop();

private:
    Weak<Node> _object;
    double _scaleX = 1, _scaleY = 1;
    Point _place;
    bool _isShifted = false;  // otherwise others may move the object meanwhile
    Weak<Tween> _last;        // which holds the object
};

}  // namespace game
