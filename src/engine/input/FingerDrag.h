#pragma once
#include <vector>

#include "engine/scene/Geometry.h"

namespace engine {

/// The fingers that drag something. The last one that came leads; when it lifts, the one before it goes on.
class FingerDrag {
public:
    void begin(int finger, Point place);
    /// How far the finger takes the thing along.
    Point move(int finger, Point place);
    bool end(int finger);  // whether it was one of them
    void clear() { _fingers.clear(); }
    bool isHeld() const { return !_fingers.empty(); }

    /// So much time has gone by since the last call.
    void advance(double seconds);
    /// Over the last tenth of a second, however it moved before; in units a second.
    Point speed() const;

private:
    struct Finger {
        int id;
        Point place;
    };
    struct Step {
        double seconds;
        Point way;
    };

    double timeOfSteps() const;

    std::vector<Finger> _fingers;
    std::vector<Step> _steps;
    Point _way;  // since the last step
};

}  // namespace engine
