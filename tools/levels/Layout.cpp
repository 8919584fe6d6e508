/*
 * Translates between the data of a level and a grid of squares. Reading fills the grid from the
 * cell codes, then lays the placed pieces over it. Writing goes the other way: a Placer lists what
 * the codes can't tell, wiping pieces and gifts from its own copy so that one of several cells is
 * listed once, and codeOf() gives the codes. Both directions share the tables of floors and gift
 * shapes and the meaning of a square's count, so a change to one has to suit the other.
 */
#include "tools/levels/Layout.h"

#include <algorithm>
#include <utility>

#include "core/Error.h"
#include "core/Text.h"
#include "game/board/building/LevelLayout.h"

namespace levels {

namespace {

/// By `Floor`.
constexpr game::Floor FLOORS[] = {{},
                                  {.matchNum = 1},
                                  {.matchNum = 2},
                                  {.matchNum = game::Floor::BUBBLE_GENERATOR},
                                  {.hasChocolate = true},
                                  {.hasDropDownPlace = true}};

// The size is rows by columns; kind and turn are what the data of a gift keeps as colorNum and
// sockCount.
struct GiftShape {
    Cell size;
    int kind, turn;
};
constexpr GiftShape GIFT_SHAPES[] = {{{1, 1}, 1, 1}, {{2, 2}, 2, 1}, {{3, 2}, 3, 1},
                                     {{2, 3}, 3, 2}, {{2, 1}, 4, 1}, {{1, 2}, 4, 2}};

Square squareOf(const CellPlan& plan) {
    if (plan.isHole) return {};
    // The index in FLOORS is the Floor, so the floor of a plan has to be in that table.
    return {.kind = plan.piece == CellPlan::ANY_COLOR ? ANY_COLOR : plan.piece,
            .floor = Floor(std::ranges::find(FLOORS, plan.floor) - FLOORS),
            .lock = plan.lockNum};
}

// Such a bomb is its own code; on another floor or under a lock it has to be listed.
bool isBareBomb(const Square& square) {
    return isBomb(square.kind) && square.floor == Floor::PLAIN && !square.lock;
}

int codeOf(const Square& square) {
    if (square.isHole()) return 0;
    if (isBareBomb(square)) return square.kind;
    const bool hasPiece = square.isColored() || isBomb(square.kind) || square.hasBubble || square.lock;
    // A definite colour becomes ANY_COLOR here; which one it is stands in the list of placed
    // pieces.
    const CellPlan plan{.floor = FLOORS[static_cast<int>(square.floor)],
                        .piece = hasPiece ? CellPlan::ANY_COLOR : CellPlan::NO_PIECE,
                        .lockNum = square.lock};
    return plan.code().value();
}

Cell sizeOfGift(const OtherTileData& gift) {
    // The turn matters from kind 3 up: kind 3 with sockCount 2 is 2 by 3, while kind 2 is 2 by 2
    // whatever its sockCount.
    const int turn = gift.colorNum > 2 && gift.sockCount > 1 ? 2 : 1;
    for (const GiftShape& shape : GIFT_SHAPES)
        if (shape.kind == gift.colorNum && shape.turn == turn) return shape.size;
    return {1, 1};
}

/// From the piece before it on its garland.
Direction wayToRope(const OtherTileData& rope, const LevelData& level) {
    for (const OtherTileData& other : level.otherTilesData) {
        // Position 0 follows the head, position 3 the rope at position 2 of the same garland. When
        // no such piece touches the rope, the answer is ALL.
        const bool isBefore = rope.positionIndex == 0 ? other.tType == PlacedType::GARLAND_HEAD
                                                      : other.tType == PlacedType::GARLAND_TAIL &&
                                                            other.positionIndex == rope.positionIndex - 1;
        if (!isBefore || other.garlandIndex != rope.garlandIndex) continue;
        for (Direction side : SIDES)
            if (Cell{other.i, other.j}.towards(side) == Cell{rope.i, rope.j}) return side;
    }
    return Direction::ALL;
}

/// Writes the list of placed pieces, and wipes from its copy of the layout what it has written.
class Placer {
public:
    explicit Placer(const Layout& layout) : _left(layout) {}

    // Goes row by row, so the first cell met of a large piece is its top left corner. A rope may
    // come before its head and is left to it, so only after the loop does a remaining rope prove
    // that it has none.
    std::vector<OtherTileData> list() {
        const std::vector<Cell> cells = _left.cells();
        for (Cell cell : cells) {
            if (_left[cell].hasBubble) add(PlacedType::BUBBLE, cell);
            if (_left[cell].gift) addGift(cell);
            addPiece(cell);
        }
        for (Cell cell : cells)
            if (_left[cell].kind == TileGarlandTail) fail("a rope without a head", cell);
        return _list;
    }

private:
    [[noreturn]] static void fail(const char* what, Cell cell) {
        throw core::ArgumentError(core::join(what, " at row ", cell.i, ", column ", cell.j));
    }

    OtherTileData& add(PlacedType type, Cell cell) {
        return _list.emplace_back(OtherTileData{type, cell.i, cell.j});
    }

    void addPiece(Cell cell) {
        const Square square = _left[cell];
        const bool isToldByCode = square.kind <= NO_PIECE || square.kind == ANY_COLOR || isBareBomb(square);
        if (square.kind == TileGarlandHead)
            addGarland(cell);
        else if (!isToldByCode && square.kind != TileGarlandTail)
            addObject(cell, square);
    }

    void addObject(Cell corner, const Square& square) {
        if (!TileFactory::traitsOf(square.kind).make)
            fail("TileFactory.cpp needs a row for the piece", corner);
        _list.push_back(entryOf({.cell = corner, .tileNum = square.kind, .sockCount = square.count}));
        for (Cell cell : block(corner, sizeOf(square.kind))) {
            // Pieces of the same kind may touch, since the first has wiped its own cells before
            // the second is looked at.
            if (_left.at(cell).kind != square.kind) fail("a large piece lacks its part", cell);
            _left[cell].kind = NO_PIECE;
        }
    }

    void addGarland(Cell head) {
        OtherTileData& piece = add(PlacedType::GARLAND_HEAD, head);
        piece.colorNum = _left[head].count;
        piece.garlandIndex = _garlandCount;
        for (Cell end = head, next; (next = ropeAfter(end)) != end; end = next) {
            // A copy, since add() may move the list and leave a reference to its last entry
            // dangling. For the same reason the fields of the head are set before the loop.
            const OtherTileData last = _list.back();
            OtherTileData& rope = add(PlacedType::GARLAND_TAIL, next);
            rope.garlandIndex = _garlandCount;
            rope.positionIndex = end == head ? 0 : last.positionIndex + 1;
            // Wiped, so that ropeAfter() can't find it again and the loop comes to an end.
            _left[next].kind = NO_PIECE;
        }
        ++_garlandCount;
    }

    Cell ropeAfter(Cell end) const {
        for (Direction side : SIDES) {
            const Square next = _left.at(end.towards(side));
            // The stored direction has to match, or a garland could take over the rope of a
            // neighbour.
            if (next.kind == TileGarlandTail && Direction(next.count) == side) return end.towards(side);
        }
        return end;
    }

    void addGift(Cell corner) {
        const char letter = _left[corner].gift;
        // Measured by its letter, down and to the right: three rows and two columns give kind 3,
        // turn 1. Gifts that touch need different letters, or they are measured as one.
        Cell size{1, 1};
        while (_left.at(corner + Cell{size.i, 0}).gift == letter) ++size.i;
        while (_left.at(corner + Cell{0, size.j}).gift == letter) ++size.j;
        const auto shape = std::ranges::find(GIFT_SHAPES, size, &GiftShape::size);
        if (shape == std::end(GIFT_SHAPES)) fail("no gift has the size of the one", corner);
        for (Cell cell : block(corner, size))
            if (std::exchange(_left[cell].gift, 0) != letter) fail("a gift lacks its part", cell);
        OtherTileData& gift = add(PlacedType::GIFT, corner);
        gift.colorNum = shape->kind;
        gift.sockCount = shape->turn;
    }

    Layout _left;
    std::vector<OtherTileData> _list;
    int _garlandCount = 0;
};

}  // namespace

Cell sizeOf(int kind) {
    const TileTraits& traits = TileFactory::traitsOf(kind);
    return {traits.rows, traits.columns};
}

// Row by row, from left to right; list() and layInto() rely on this order.
std::vector<Cell> block(Cell corner, Cell size) {
    std::vector<Cell> cells;
    cells.reserve(size.i * size.j);
    for (int i = 0; i < size.i; ++i)
        for (int j = 0; j < size.j; ++j) cells.push_back(corner + Cell{i, j});
    return cells;
}

Layout::Layout(const LevelData& level) : Layout(level.rowCount(), level.colCount()) {
    for (Cell cell : cells()) (*this)[cell] = squareOf(CellPlan::at(level, cell));
    char nextGift = 'p';
    for (const OtherTileData& piece : level.otherTilesData) place(piece, level, nextGift);
}

void Layout::place(const OtherTileData& piece, const LevelData& level, char& nextGift) {
    const bool isGift = piece.tType == PlacedType::GIFT;
    const int kind = setupOf(piece).tileNum;
    for (Cell cell : block({piece.i, piece.j}, isGift ? sizeOfGift(piece) : sizeOf(kind))) {
        if (!contains(cell)) continue;
        Square& square = (*this)[cell];
        if (isGift) {
            square.gift = nextGift;
        } else if (piece.tType == PlacedType::BUBBLE) {
            square.hasBubble = true;
        } else {
            square.kind = kind;
            // For a head the count is its colour, for a rope the way from the piece before it, for
            // others the sockCount.
            square.count = square.kind == TileGarlandHead   ? piece.colorNum
                           : square.kind == TileGarlandTail ? static_cast<int>(wayToRope(piece, level))
                                                            : piece.sockCount;
        }
    }
    // Runs from p to z and goes on at i, so that a letter comes back after 18 gifts.
    if (isGift) nextGift = nextGift == 'z' ? 'i' : static_cast<char>(nextGift + 1);
}

std::vector<Cell> Layout::cells() const { return block({0, 0}, {_rows, _columns}); }

Layout Layout::mirrored() const {
    Layout other(_rows, _columns);
    for (Cell cell : cells()) {
        Square square = at({cell.i, _columns - 1 - cell.j});
        // The sum less the one gives the other, so the two kinds change places.
        if (square.kind == TileFirecracker1 || square.kind == TileFirecracker3)
            square.kind = TileFirecracker1 + TileFirecracker3 - square.kind;
        // Odd directions are the sideways ones: 1 becomes 3 and 3 becomes 1, while 0 and 2 stay.
        if (square.kind == TileGarlandTail && square.count % 2) square.count = 4 - square.count;
        other[cell] = square;
    }
    return other;
}

void Layout::layInto(LevelData& level) const {
    // The list comes first: if the Placer throws, the level is still as it was.
    level.otherTilesData = Placer(*this).list();
    level.tileMatrixArray.assign(_rows, {});
    for (Cell cell : cells()) level.tileMatrixArray[cell.i].push_back(codeOf(at(cell)));
}

}  // namespace levels
