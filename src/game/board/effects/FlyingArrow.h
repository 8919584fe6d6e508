#pragma once
#include "game/board/BoardElement.h"
#include "game/board/Cell.h"

namespace game {

/// What is seen of a line clear: an arrow that glides to its line, if it has to, and runs off the board.
class FlyingArrow : public BoardElement {
public:
    struct Course {
        Direction direction;
        Point origin, start, end;
        double glideTime, runTime;  // from the origin to the start, and from there to the end
    };

    explicit FlyingArrow(const Course& course) : _course(course) {}

private:
    void build() override;

    Course _course;
};

/// The flash where an arrow hits a piece.
class ArrowTrace : public BoardElement {
public:
    explicit ArrowTrace(Point place) : _place(place) {}

private:
    void build() override;

    Point _place;
};

}  // namespace game
