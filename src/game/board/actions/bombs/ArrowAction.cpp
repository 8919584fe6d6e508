/*
 * Sends an arrow along a line of cells and hits the pieces it passes. doAction() waits for the
 * glide, if there is one, then run() plans a hit for each piece and the end of the action. The
 * drawn arrow and the hits share timeToPass(), which keeps them in step.
 */
#include "game/board/actions/bombs/ArrowAction.h"

#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/effects/FlyingArrow.h"
#include "game/board/pieces/Tile.h"

namespace game {
namespace {

constexpr double ARROW_SPEED = 28 / 160.0;  // cells a step
constexpr double ARROW_GLIDE_TIME = 0.2;

}  // namespace

void ArrowAction::send(const Line& line) { loc()->actionHandler->startAction(make<ArrowAction>(line)); }

void ArrowAction::doAction() {
    const double glideTime = _line.glidesFrom ? ARROW_GLIDE_TIME : 0;
    // A line can begin off the board, beside a bomb at the edge. It still ends with a delay, never
    // inside its own start.
    if (cellCount() == 0) return endAfter(ARROW_GLIDE_TIME);
    if (_line.glidesFrom)
        after(glideTime, on<&ArrowAction::run>(this));
    else
        run();

    const Cell step = Cell{}.towards(_line.direction);
    const Point oneCell = Point{1.0 * step.j, 1.0 * step.i} * blockSize(), lead = oneCell * _line.lead;
    const Point middle = centerOf(_line.from);
    // Half a cell beyond the last middle is the board's edge: with 7 cells, 6.5 from the first
    // middle.
    const double runTime = timeToPass(cellCount() - 0.5);
    show<FlyingArrow>(FlyingArrow::Course{.direction = _line.direction,
                                          .origin = _line.glidesFrom.value_or(middle) + lead,
                                          .start = middle + lead,
                                          .end = middle + lead + oneCell * (runTime * 60 * ARROW_SPEED),
                                          .glideTime = glideTime,
                                          .runTime = runTime});
}

/// Pieces that come into the line from now on are safe.
void ArrowAction::run() {
    const int count = cellCount();
    Cell cell = _line.from;
    for (int index = 0; index < count; ++index, cell = cell.towards(_line.direction))
        if (const Ref<Tile> tile = loc()->tileMatrix.getValue(cell))
            after(timeToPass(index), [this, tile, cell] { hit(tile, cell); });
    // Later than the last hit, which is planned for count - 1.
    endAfter(timeToPass(count - 0.5));
}

void ArrowAction::hit(Tile* tile, Cell cell) {
    // The piece may have moved, gone or been set off since the hit was planned.
    if (loc()->tileMatrix.getValue(cell) != tile || !tile->canBeBlasted() || tile->detonated) return;
    loc()->actionHandler->hit(tile, {_line.matchType});
    show<ArrowTrace>(loc()->centerOf(cell));
}

double ArrowAction::timeToPass(double cells) const {
    const double way = std::max(0.0, cells - _line.lead);
    // Whole steps of 1/60 s, at least one. For 2 cells without lead: 2 / 0.175 = 11.4, so 12 steps
    // or 0.2 s.
    return (std::floor(way / ARROW_SPEED) + 1) / 60;
}

int ArrowAction::cellCount() const {
    int count = 0;
    for (Cell cell = _line.from; loc()->tileMatrix.contains(cell); cell = cell.towards(_line.direction))
        ++count;
    return count;
}

}  // namespace game
