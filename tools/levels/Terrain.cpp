/*
 * Judges a layout by where pieces can arrive, where lines can form and where a falling piece comes
 * to rest. The constructor works out the facts of each cell once: first whether it is open and
 * fed, then how many lines pass through it. The questions after that read those facts and the
 * layout. What counts as open depends on the Moment, so the same layout can give different answers
 * at the start and later.
 */
#include "tools/levels/Terrain.h"

#include <algorithm>

#include "game/board/pieces/TileFactory.h"

namespace levels {

namespace {

constexpr Cell ACROSS{0, 1}, DOWNWARDS{1, 0};

}  // namespace

bool isSock(int kind) { return kind >= TileSock1 && kind <= TileSock3; }
bool isItem(int kind) { return kind == TileDropDown1 || kind == TileDropDown2; }
// Walls 4 and 5 are tested by themselves, so the code doesn't rely on the five kinds being
// consecutive.
bool isWall(int kind) {
    return (kind >= TileIceWall1 && kind <= TileIceWall3) || kind == TileIceWall4 || kind == TileIceWall5;
}
bool isFirecracker(int kind) { return kind >= TileFirecracker1 && kind <= TileFirecracker4; }

// SIDES starts with up but the first firecracker opens to the left, hence the shift by 3: kinds 1
// to 4 give indices 3, 0, 1, 2, which is left, up, right, down. The kind must be a firecracker.
Direction openSideOf(int kind) { return SIDES[(kind - TileFirecracker1 + 3) % 4]; }

// 0 stands both for any colour and for no wish at all. A garland of 4 or more is clamped to the
// last entry and gives 0.
int colorWantedBy(const Square& square) {
    constexpr int OF_GARLANDS[] = {TileBaseBall, TileBaseSnowflake, TileBaseBell, TileBaseTree, 0};
    if (square.kind == TileGarlandHead) return OF_GARLANDS[std::clamp(square.count, 0, 4)];
    return square.kind == TileBasket ? TileBaseBow : 0;
}

bool stays(const Square& square) { return !TileFactory::traitsOf(square.kind).canBeDestroyed(); }

bool blocks(const Square& square) { return square.lock > 0 || TileFactory::traitsOf(square.kind).isFixed(); }

Terrain::Terrain(const Layout& layout, Moment moment)
    : _layout(layout), _facts(layout.rowCount() * layout.colCount()) {
    const std::vector<Cell> cells = layout.cells();
    for (Cell cell : cells) {
        const Square square = layout.at(cell);
        Facts& facts = _facts[indexOf(cell)];
        // At the start locks and fixed pieces close a cell; later only what can't be destroyed
        // does.
        facts.isOpen = !square.isHole() && !(moment == AT_START ? blocks(square) : stays(square));
        // Relies on cells() going from the top: the row above must have its facts before this one
        // asks for them.
        facts.isFed = facts.isOpen && getsPieces(cell);
    }
    // A second pass, because a line needs to know whether the cells to its right and below are
    // open.
    for (Cell cell : cells)
        for (Cell step : {ACROSS, DOWNWARDS})
            if (const Line line = lineFrom(cell, step); canBeMade(line))
                for (Cell each : line) ++_facts[indexOf(each)].lineCount;
}

/// From above, by a slide past what is above, or out of a hole when nothing could ever slide in.
bool Terrain::getsPieces(Cell cell) const {
    const Cell above = cell + Cell{-1, 0}, left = cell + Cell{-1, -1}, right = cell + Cell{-1, 1};
    // An open cell above decides alone; slides from the sides count only when it is closed.
    if (isOpen(above)) return isFed(above);
    const auto isBarren = [this](Cell other) {
        return _layout.at(other).isHole() || stays(_layout.at(other));
    };
    // In the top row all three cells above are outside and count as holes, so pieces appear there.
    // A lock on a piece that can be destroyed doesn't make a cell barren, since something may
    // slide in from there later.
    return isFed(left) || isFed(right) || (_layout.at(above).isHole() && isBarren(left) && isBarren(right));
}

// Open cells aren't enough: a piece must be able to enter from an open neighbour outside the line.
// Three open cells walled in on their own make no line.
bool Terrain::canBeMade(const Line& line) const {
    const auto isEntry = [&](Cell cell) { return isOpen(cell) && !std::ranges::count(line, cell); };
    return std::ranges::all_of(line, [this](Cell cell) { return isOpen(cell); }) &&
           std::ranges::any_of(line, [&](Cell cell) {
               return std::ranges::any_of(SIDES, [&](Direction side) { return isEntry(cell.towards(side)); });
           });
}

bool Terrain::hasLineBeside(Cell cell) const {
    for (Direction side : SIDES)
        for (Cell step : {ACROSS, DOWNWARDS})
            for (int place = 0; place < 3; ++place) {
                // Shifts the start back by 0 to 2 so that the neighbour takes each place in the
                // line. For the neighbour (3,4), lines across start at columns 4, 3 and 2. Lines
                // through the cell itself don't count.
                const Cell near = cell.towards(side);
                const Line line = lineFrom({near.i - place * step.i, near.j - place * step.j}, step);
                if (!std::ranges::count(line, cell) && canBeMade(line)) return true;
            }
    return false;
}

bool Terrain::isIsland(Cell cell) const {
    return !lineCount(cell) &&
           std::ranges::none_of(SIDES, [&](Direction side) { return lineCount(cell.towards(side)) > 0; });
}

// A cell on several lines, in the same row or column, is enough; the cell itself may be the one.
bool Terrain::isInCrossfire(Cell cell) const {
    return std::ranges::any_of(_layout.cells(), [&](Cell other) {
        return (other.i == cell.i || other.j == cell.j) && lineCount(other) > 1;
    });
}

/// Something above it in its column keeps the pieces off, at least for a while: so others slide in.
bool Terrain::isSheltered(Cell cell) const {
    // Stops at the top row, since at() gives holes outside and every cell would then be sheltered.
    for (Cell above = cell + Cell{-1, 0}; above.i >= 0; --above.i)
        if (_layout.at(above).isHole() || blocks(_layout.at(above))) return true;
    return false;
}

std::vector<Cell> Terrain::restsFrom(Cell start) const {
    // The list is both the queue and the record of visited cells. It grows during the loop, so it
    // is walked by index and each cell is copied.
    std::vector<Cell> reached{start}, rests;
    for (size_t next = 0; next < reached.size(); ++next) {
        const Cell cell = reached[next];
        // A cell with nothing open straight below ends the path, without a look to the sides.
        if (!isOpen(cell + DOWNWARDS)) {
            rests.push_back(cell);
            continue;
        }
        // Straight down is open to any piece, but a slide needs a sheltered target, because an
        // unsheltered one is filled from its own column.
        for (int aside : {0, -1, 1}) {
            const Cell below = cell + Cell{1, aside};
            if (isOpen(below) && (!aside || isSheltered(below)) && !std::ranges::count(reached, below))
                reached.push_back(below);
        }
    }
    return rests;
}

std::vector<Cell> Terrain::deadEndsFrom(Cell start) const {
    std::vector<Cell> rests = restsFrom(start);
    // The bottom row and chimneys are no dead ends, so an empty result means that the piece
    // reaches one of them on whatever way it takes.
    std::erase_if(rests, [this](Cell cell) {
        return cell.i == _layout.rowCount() - 1 || _layout.at(cell).floor == Floor::CHIMNEY;
    });
    return rests;
}

}  // namespace levels
