#pragma once
#include <vector>

#include "engine/scene/Geometry.h"

namespace engine {

/// A smooth curve from a start through all given points to the last one. With a single point it is a straight
/// line. It never stops at a point, so that whoever flies along can turn by the way it goes.
class Path {
public:
    explicit Path(std::vector<Point> points, double curviness = 1.7);

    void startAt(Point start);
    Point at(double part) const;  // from 0 to 1

private:
    std::vector<Point> _points;
    double _curviness;
};

}  // namespace engine
