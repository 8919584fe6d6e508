#include "tools/levels/maker/Overlay.h"

#include <algorithm>

#include "tools/levels/Terrain.h"

namespace levels {

namespace {

const Square UNTOUCHED{ANY_COLOR};
constexpr Cell NOWHERE{-1, -1};

/// For boards of an even width: the middle column twice.
Layout widened(const Layout& narrow) {
    Layout wide(narrow.rowCount(), narrow.colCount() + 1);
    for (Cell cell : wide.cells())
        wide[cell] = narrow.at({cell.i, cell.j - (cell.j > narrow.colCount() / 2)});
    return wide;
}

/// The first cell of the board on a way across it.
Cell firstCellFrom(const Layout& board, Cell cell, Direction way) {
    while (board.contains(cell) && board.at(cell).isHole()) cell = cell.towards(way);
    return board.contains(cell) ? cell : NOWHERE;
}

Cell targetOf(Cell cell, const Layout& drawn, Stencil::Placement placement, const Layout& board, int lower) {
    const int spareRows = board.rowCount() - drawn.rowCount();
    const int row = cell.i + spareRows / 2 + lower,
              column = cell.j + (board.colCount() - drawn.colCount()) / 2;
    const int fromRight = drawn.colCount() - 1 - cell.j;
    const auto from = [&](Cell edge, Direction way, Cell offset) {
        const Cell first = firstCellFrom(board, edge, way);
        return first == NOWHERE ? NOWHERE : first + offset;
    };
    switch (placement) {
        case Stencil::BASE:
            return {cell.i + spareRows, column};
        case Stencil::TOP:
            return from({0, column}, Direction::DOWN, {cell.i + lower, 0});
        case Stencil::BOTTOM:
            return from({board.rowCount() - 1, column}, Direction::UP, {cell.i + 1 - drawn.rowCount(), 0});
        case Stencil::SIDES:
            return cell.j < fromRight ? from({row, 0}, Direction::RIGHT, {0, cell.j})
                                      : from({row, board.colCount() - 1}, Direction::LEFT, {0, -fromRight});
        default:
            return {row, column};
    }
}

/// A field may lose its edge and bend with the outline. Single things read as scattered when they do: they
/// bend by a cell at most, and only on a mirrored shape, where they may also lose their ends.
bool keepsItsForm(const Layout& drawn, Stencil::Placement placement, const Layout& board, int lower) {
    const bool isMirrored = std::ranges::all_of(board.cells(), [&](Cell cell) {
        return board.at(cell).isHole() == board.at({cell.i, board.colCount() - 1 - cell.j}).isHole();
    });
    int laid = 0, lost = 0;
    std::set<int> bends;
    for (Cell cell : drawn.cells()) {
        const Square square = drawn.at(cell);
        if (square == UNTOUCHED || square.isHole()) continue;
        const Cell target = targetOf(cell, drawn, placement, board, lower);
        const bool isLost = board.at(target).isHole();
        const bool isSingle = !square.isColored() && !isMass(square) && square.kind != NO_PIECE;
        if (isLost && (square.gift || square.kind == TileGarlandTail || (isSingle && !isMirrored)))
            return false;
        ++(isLost ? lost : laid);
        if (isLost || !isSingle) continue;
        const bool isOnTheLeft = 2 * cell.j < drawn.colCount();
        const int inwards =
            isOnTheLeft ? target.j - cell.j : board.colCount() - target.j - (drawn.colCount() - cell.j);
        bends.insert(placement == Stencil::SIDES ? inwards : target.i - cell.i);
    }
    return 2 * lost <= laid && (bends.empty() || *bends.rbegin() - *bends.begin() <= isMirrored);
}

/// A stencil of rings, drawn out for this board.
Layout ringsOn(const Layout& board, const Layout& rings) {
    Layout drawn(board.rowCount(), board.colCount());
    for (Cell cell : drawn.cells()) {
        int ring = rings.colCount();
        for (Cell other : block({-1, -1}, {board.rowCount() + 2, board.colCount() + 2}))
            if (board.at(other).isHole())
                ring = std::min(ring, std::abs(other.i - cell.i) + std::abs(other.j - cell.j));
        drawn[cell] = ring ? rings.at({0, ring - 1}) : UNTOUCHED;
    }
    return drawn;
}

/// A thing goes on a bare floor or on plain snow, plain snow under a thing.
bool merge(Square& square, const Square& drawn) {
    const auto isPlainSnow = [](const Square& one) {
        return one == Square{ANY_COLOR, 0, one.floor} && one.hasSnow();
    };
    const auto canStandOnSnow = [](const Square& one) { return one.floor == Floor::PLAIN && !one.isHole(); };
    const bool fits = square == UNTOUCHED || (isPlainSnow(square) && canStandOnSnow(drawn)) ||
                      (isPlainSnow(drawn) && canStandOnSnow(square));
    const Floor floor = std::max(square.floor, drawn.floor);
    if (square == UNTOUCHED || !isPlainSnow(drawn)) square = drawn;
    square.floor = floor;
    return fits;
}

/// Snow goes where it can't be cleared, or only with great luck.
void sweepAwkwardSnow(Layout& layout) {
    const Terrain terrain(layout, Terrain::WHEN_CLEARED);
    for (Cell cell : layout.cells()) {
        Square& square = layout[cell];
        const bool isAwkward = stays(square) || (terrain.lineCount(cell) < 2 && !terrain.isIsland(cell));
        if (isAwkward && square.hasSnow() && !square.gift) square.floor = Floor::PLAIN;
    }
}

}  // namespace

bool isMass(const Square& square) { return isWall(square.kind) || square.kind == TileMinion || square.lock; }

std::optional<Layout> overlay(const Layout& board, const Stencil& stencil, int lower) {
    Layout drawn = stencil.placement == Stencil::RINGS ? ringsOn(board, stencil.layout) : stencil.layout;
    if (drawn.colCount() % 2 != board.colCount() % 2) {
        if (board.colCount() % 2) return {};
        drawn = widened(drawn);
    }
    if (!keepsItsForm(drawn, stencil.placement, board, lower)) return {};
    Layout result = board;
    for (Cell cell : drawn.cells()) {
        const Cell target = targetOf(cell, drawn, stencil.placement, board, lower);
        if (drawn.at(cell) != UNTOUCHED && !board.at(target).isHole() &&
            !merge(result[target], drawn.at(cell)))
            return {};
    }
    sweepAwkwardSnow(result);
    return result;
}

}  // namespace levels
