/*
 * Checks the curve that a Path lays from a start through its points: it must touch each of them,
 * keep an even pace and turn without a jolt. One table of flights serves both the test of the
 * points and that of the pace, and startAt comes before the curve is sampled. A path with a single
 * point is tested apart, as a straight line.
 */
#include <gtest/gtest.h>
#include <numbers>

#include "engine/anim/Path.h"

namespace engine {
namespace {

struct Flight {
    const char* name;
    Point start;
    std::vector<Point> points;
};

// The last flights are the hard ones: a turn straight back, and doubled points, whose stretches
// have no length to divide by.
const Flight flights[] = {
    {"to a goal", {100, 900}, {{450, 500}, {500, 100}}},
    {"of a rocket", {500, 500}, {{300, 500}, {700, 700}, {800, 200}, {400, 300}}},
    {"there and back", {100, 100}, {{500, 100}, {100, 100}}},
    {"over a point twice", {100, 100}, {{100, 100}, {300, 100}, {300, 100}, {300, 400}}}};

TEST(PathTest, LeadsThroughAllPoints) {
    for (const auto& [name, start, points] : flights) {
        SCOPED_TRACE(name);
        Path path{points};
        path.startAt(start);
        EXPECT_EQ(path.at(0), start);
        EXPECT_EQ(path.at(1), points.back());
        for (const Point point : points) {
            double nearest = 1000;
            for (double part = 0; part < 1; part += 0.0002)
                nearest = std::min(nearest, (path.at(part) - point).length());
            // The path is sampled at 5000 places, and the closest must lie within half a unit of
            // the point.
            EXPECT_LT(nearest, 0.5);
        }
    }
}

TEST(PathTest, FliesAtAnEvenPaceAndTurnsSmoothly) {
    constexpr int FRAMES = 120;
    for (const auto& [name, start, points] : flights) {
        SCOPED_TRACE(name);
        Path path{points};
        path.startAt(start);
        // The first step sets the pace by which the others are measured.
        Point place = path.at(0), lastWay = path.at(1.0 / FRAMES) - place;
        const double pace = lastWay.length();
        for (int frame = 1; frame <= FRAMES; ++frame) {
            const Point next = path.at(static_cast<double>(frame) / FRAMES), way = next - place;
            EXPECT_NEAR(way.length(), pace, pace * 0.05);
            const double turn = std::atan2(way.y, way.x) - std::atan2(lastWay.y, lastWay.x);
            // The remainder folds the difference into half a turn either way, so going from 3.1 to
            // -3.1 counts as about 0.08, not 6.2. With at most 0.35 a frame, turning right back
            // takes nine frames or more.
            EXPECT_LT(std::abs(std::remainder(turn, 2 * std::numbers::pi)), 0.35)
                << "at " << next.x << ", " << next.y;
            place = next, lastWay = way;
        }
    }
}

TEST(PathTest, WithASinglePointIsALineThatCanBeOvershot) {
    Path path{{{50, 100}}};
    // Without a start there is no line yet, and the path stays at its point.
    EXPECT_EQ(path.at(0.5), (Point{50, 100}));
    path.startAt({10, 20});
    // Parts outside 0 to 1 carry on along the line, as curves that overshoot need: 1.1 gives x =
    // 10 + 44 = 54.
    for (const double part : {-0.1, 0.0, 0.25, 0.7, 1.0, 1.1}) {
        EXPECT_NEAR(path.at(part).x, 10 + 40 * part, 1e-9);
        EXPECT_NEAR(path.at(part).y, 20 + 80 * part, 1e-9);
    }
}

}  // namespace
}  // namespace engine
