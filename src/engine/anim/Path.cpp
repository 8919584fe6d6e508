#include "engine/anim/Path.h"

#include "core/Error.h"

namespace engine {

namespace {

constexpr int STEPS_PER_LEG = 32;

Point directionOf(Point way) { return way * (1 / way.length()); }

/// Which way the curve goes at a point between two others. Where it turns right back, it goes round to the
/// side.
Point directionAt(Point before, Point stop, Point after) {
    const Point in = directionOf(stop - before), sum = in + directionOf(after - stop);
    return sum.length() > 1e-6 ? directionOf(sum) : Point{-in.y, in.x};
}

/// A point of the curve that leaves `from` and reaches `to` with the given speeds, in a time from 0 to 1.
Point pointOf(Point from, Point leaving, Point to, Point arriving, double time) {
    const double left = 1 - time;
    return from * (left * left * (1 + 2 * time)) + leaving * (left * left * time) +
           to * (time * time * (1 + 2 * left)) - arriving * (time * time * left);
}

}  // namespace

Path::Path(std::vector<Point> points, double curviness) : _points(std::move(points)), _curviness(curviness) {
    if (_points.empty()) throw core::ArgumentError("A path needs a point to lead to");
    startAt(_points.front());
}

void Path::startAt(Point start) {
    std::vector<Point> stops{start};
    for (const Point point : _points)
        if (point != stops.back()) stops.push_back(point);
    _steps.assign(1, {start, 0});
    for (size_t leg = 0; leg + 1 < stops.size(); ++leg) addLeg(stops, leg);
}

void Path::addLeg(std::span<const Point> stops, size_t leg) {
    const Point from = stops[leg], to = stops[leg + 1], way = to - from;
    const bool isFirst = leg == 0, isLast = leg + 2 == stops.size();
    const double speed = _curviness * way.length();
    Point leaving = way, arriving = way;
    if (!isFirst) leaving = directionAt(stops[leg - 1], from, to) * speed;
    if (!isLast) arriving = directionAt(from, to, stops[leg + 2]) * speed;
    // A free end bends no more than the other one asks for: the leg is a part of a parabola.
    if (isFirst && !isLast) leaving = way * 2 - arriving;
    if (isLast && !isFirst) arriving = way * 2 - leaving;

    for (int i = 1; i <= STEPS_PER_LEG; ++i) {
        const Point point = pointOf(from, leaving, to, arriving, static_cast<double>(i) / STEPS_PER_LEG);
        const Step& last = _steps.back();
        if (point != last.point) _steps.push_back({point, last.way + (point - last.point).length()});
    }
}

Point Path::at(double part) const {
    if (_steps.size() == 1) return _steps.front().point;
    const double way = part * _steps.back().way;
    const auto next = std::ranges::upper_bound(_steps.begin() + 1, _steps.end() - 1, way, {}, &Step::way);
    const Step &from = next[-1], &to = *next;
    const double share = (way - from.way) / (to.way - from.way);
    return from.point * (1 - share) + to.point * share;
}

}  // namespace engine
