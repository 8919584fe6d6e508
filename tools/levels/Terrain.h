#pragma once
#include <array>

#include "tools/levels/Layout.h"

namespace levels {

/// Candles, cone places, snowman places and propagators never leave.
bool stays(const Square& square);
/// It neither falls nor lets anything through, as long as it is there.
bool blocks(const Square& square);
bool isSock(int kind);
bool isItem(int kind);
bool isWall(int kind);
bool isFirecracker(int kind);
/// Of a firecracker.
Direction openSideOf(int kind);
/// The colour whose lines alone hit a basket or a garland's head; 0 for all else.
int colorWantedBy(const Square& square);

/// What the lie of a board allows, whatever colours come.
class Terrain {
public:
    enum Moment { AT_START, WHEN_CLEARED };

    Terrain(const Layout& layout, Moment moment);

    /// Pieces can pass.
    bool isOpen(Cell cell) const { return _layout.contains(cell) && _facts[indexOf(cell)].isOpen; }
    /// Gravity brings it a new piece.
    bool isFed(Cell cell) const { return _layout.contains(cell) && _facts[indexOf(cell)].isFed; }
    /// The lines of three through it that a swap can make.
    int lineCount(Cell cell) const { return _layout.contains(cell) ? _facts[indexOf(cell)].lineCount : 0; }
    /// A line can be made beside it, without it.
    bool hasLineBeside(Cell cell) const;
    /// No line can be made on it or beside it.
    bool isIsland(Cell cell) const;
    /// A cross bomb can be made in its row or column.
    bool isInCrossfire(Cell cell) const;
    /// Where what falls from a cell may come to rest.
    std::vector<Cell> restsFrom(Cell start) const;
    /// Where an item may do so without leaving.
    std::vector<Cell> deadEndsFrom(Cell start) const;

private:
    struct Facts {
        bool isOpen = false, isFed = false;
        int lineCount = 0;
    };

    int indexOf(Cell cell) const { return cell.i * _layout.colCount() + cell.j; }
    bool getsPieces(Cell cell) const;
    /// Three cells in which a swap can make a line.
    using Line = std::array<Cell, 3>;
    static Line lineFrom(Cell first, Cell step) { return {first, first + step, first + step + step}; }
    bool canBeMade(const Line& line) const;
    bool isSheltered(Cell cell) const;

    const Layout& _layout;
    std::vector<Facts> _facts;
};

}  // namespace levels
