#pragma once
#include <span>
#include <vector>

#include "engine/scene/Geometry.h"

namespace engine {

/// A smooth curve from a start through all given points to the last one, at an even pace. With a single point
/// it is a straight line. It never stops at a point, so that whoever flies along can turn by the way it goes.
class Path {
public:
    /// At a curviness of 0 it flies straight from point to point; up to 2 it swings out ever more.
    explicit Path(std::vector<Point> points, double curviness = 1.7);

    /// Without it, the path starts at its first point.
    void startAt(Point start);
    /// From 0 to 1; before and beyond it goes straight on, for easing curves that overshoot.
    Point at(double part) const;

private:
    struct Step {
        Point point;
        double way;  // from the start up to here
    };

    void addLeg(std::span<const Point> stops, size_t leg);

    std::vector<Point> _points;
    double _curviness;
    std::vector<Step> _steps;  // the curve as a chain of short straight pieces
};

}  // namespace engine
