#pragma once
#include <algorithm>
#include <vector>

#include "game/board/Cell.h"
#include "game/board/LevelData.h"
#include "game/board/TileKind.h"

namespace levels {

using namespace game;

/// What stands on a square when it is no `TileKind`.
constexpr int HOLE = -2, NO_PIECE = 0, ANY_COLOR = 100;
constexpr Direction SIDES[] = {Direction::UP, Direction::RIGHT, Direction::DOWN, Direction::LEFT};

enum class Floor { PLAIN, SNOW, DEEP_SNOW, GENERATOR, CHOCOLATE, CHIMNEY };

/// One cell of a board with all that is in it. A piece of several cells stands in each of them.
struct Square {
    int kind = HOLE;
    /// What fills a sock, a snowman's hits, a garland's colour; of a rope the `Direction` that led to it.
    int count = 0;
    Floor floor = Floor::PLAIN;
    int lock = 0;
    bool hasBubble = false;
    char gift = 0;  // neighbours with the same letter lie over one gift

    bool isHole() const { return kind == HOLE; }
    bool hasSnow() const { return floor == Floor::SNOW || floor == Floor::DEEP_SNOW; }
    /// It makes lines.
    bool isColored() const { return kind == ANY_COLOR || isColorOrCup(kind); }
    bool isFree() const { return isColored() && !lock; }
    bool operator==(const Square&) const = default;
};

/// A board as a designer thinks of it, square by square; a `LevelData` has it as codes and a list.
class Layout {
public:
    Layout(int rows = 0, int columns = 0) : _rows(rows), _columns(columns), _squares(rows * columns) {}
    explicit Layout(const LevelData& level);

    int rowCount() const { return _rows; }
    int colCount() const { return _columns; }
    bool contains(Cell cell) const {
        return cell.i >= 0 && cell.i < _rows && cell.j >= 0 && cell.j < _columns;
    }
    /// Rows from the top, each from the left.
    std::vector<Cell> cells() const;

    Square& operator[](Cell cell) { return _squares.at(cell.i * _columns + cell.j); }
    /// Outside there are holes.
    Square at(Cell cell) const { return contains(cell) ? _squares[cell.i * _columns + cell.j] : Square{}; }

    int count(const auto& fits) const { return static_cast<int>(std::ranges::count_if(_squares, fits)); }

    Layout mirrored() const;
    /// Makes it the level's board. Throws for pieces, gifts and ropes that aren't whole.
    void layInto(LevelData& level) const;

    bool operator==(const Layout&) const = default;

private:
    void place(const OtherTileData& piece, const LevelData& level, char& nextGift);

    int _rows, _columns;
    std::vector<Square> _squares;
};

/// Rows and columns of a kind of piece.
Cell sizeOf(int kind);
std::vector<Cell> block(Cell corner, Cell size);

}  // namespace levels
