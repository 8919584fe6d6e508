/*
 * Weighs the moves on a board and picks one, with chance standing in for oversight and whim.
 * choose() builds a Glance, which holds a layout of the board, lists the moves there and asks for
 * the worth of those it notices. To weigh a swap the Glance carries it out on its layout, adds up
 * what lines, blasts and items gain, and takes it back, so that the next move finds the same
 * layout. Falling pieces and chains of bombs aren't followed.
 */
#include "tools/levels/Bot.h"

#include <algorithm>

#include "game/board/GameLocation.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/pieces/Tile.h"
#include "tools/levels/Terrain.h"
#include "tools/levels/Validity.h"

namespace levels {

// With whim 1 the random draw stands unweighed; with attention 1 and whim 0 no move is overlooked.
const Bot::Habits Bot::FAIR{}, Bot::THOUGHTLESS{1, 1}, Bot::FLAWLESS{1, 0};

namespace {

// What things are worth, in pieces of a wanted colour.
constexpr double ANY_PIECE = 0.1, A_ROW_LOWER = 0.02, HINDRANCE = 1.2, GOAL = 3;
constexpr double NEW_BOMBS[] = {3, 5, 8};  // of lines of four, five and more
constexpr double WAY_OUT = 12;             // for an item, against a ledge where it would lie
constexpr double SPARED_BOMB = 2.5;        // it could be set off later, in a better place

/// What a player makes of a board at a glance.
class Glance {
public:
    explicit Glance(const GameLocation& board) : _layout(levelOf(board)), _goals(*board.goals) {
        // A lit candle is as good as a hole.
        for (Cell cell : _cells)
            if (_layout[cell].kind == TileCandle && !board.tileMatrix.getValue(cell)->canTakeMitten())
                _layout[cell] = {};
    }

    std::vector<Move> moves() {
        std::vector<Move> moves;
        for (Cell cell : _cells) {
            if (!isMovable(cell)) continue;
            if (isBomb(_layout[cell].kind)) moves.push_back({cell, cell});
            // Only to the right and below, so that a pair of neighbours comes up once.
            for (Cell other : {cell + Cell{0, 1}, cell + Cell{1, 0}})
                if (isMovable(other) && canSwap(cell, other)) moves.push_back({cell, other});
        }
        return moves;
    }

    // Both cells count, since a swap can make a line at either end. After the exchange, `one`
    // stands at move.to. For a bomb set off in place the exchange changes nothing, and its partner
    // is 0.
    double worthOf(const Move& move) {
        exchange(move.from, move.to);
        const int one = _layout[move.to].kind, other = _layout[move.from].kind;
        double worth;
        if (move.from == move.to)
            worth = ofBomb(move.to, 0);
        else if (isBomb(one) && isBomb(other))
            worth = ofPair(move.to, std::min(one, other), std::max(one, other));
        else
            worth = ofArrival(move.to, other) + ofArrival(move.from, one) + ofCarrying(move.from, move.to) +
                    ofCarrying(move.to, move.from);
        exchange(move.from, move.to);
        return worth;
    }

private:
    bool isMovable(Cell cell) const { return _layout.at(cell).kind > 0 && !blocks(_layout.at(cell)); }

    // Only the piece and its bubble travel; floor and lock stay with the cell.
    void exchange(Cell one, Cell other) {
        std::swap(_layout[one].kind, _layout[other].kind);
        std::swap(_layout[one].hasBubble, _layout[other].hasBubble);
    }

    bool canSwap(Cell one, Cell other) {
        const int low = std::min(_layout[one].kind, _layout[other].kind);
        const int high = std::max(_layout[one].kind, _layout[other].kind);
        // A bomb needs no line to be swapped; only TileBomb3 with a kind from TileFirstCookiesId
        // up is refused.
        if (isBomb(low) || isBomb(high)) return !(low == TileBomb3 && high >= TileFirstCookiesId);
        exchange(one, other);
        const bool makesLine = isInLine(_layout, one) || isInLine(_layout, other);
        exchange(one, other);
        return makesLine;
    }

    bool wants(int kind) const {
        const Goal* goal = _goals.find(kind);
        return goal && !goal->isFinished();
    }

    double ofArrival(Cell cell, int partner) const {
        return isBomb(_layout.at(cell).kind) ? ofBomb(cell, partner) : ofLine(lineThrough(cell));
    }

    /// Of an item that is swapped towards a chimney, or away from it.
    double ofCarrying(Cell from, Cell to) const {
        if (!isItem(_layout.at(to).kind)) return 0;
        // Only the direction counts: going from 3 columns away to 1 gives 12, the way back -12,
        // and an equal distance 0.
        return WAY_OUT * std::clamp(columnsToAnExit(from) - columnsToAnExit(to), -1, 1);
    }

    // Looks to both sides, one column further at a time. Without an exit the result is colCount(),
    // more than any real distance.
    int columnsToAnExit(Cell cell) const {
        int columns = 0;
        while (columns < _layout.colCount() && !leadsOut(cell + Cell{0, columns}) &&
               !leadsOut(cell + Cell{0, -columns}))
            ++columns;
        return columns;
    }

    // Follows the column down: a hole or a piece that stays ends the way, the last row or a
    // chimney is an exit.
    bool leadsOut(Cell cell) const {
        for (; !_layout.at(cell).isHole() && !stays(_layout.at(cell)); ++cell.i)
            if (cell.i == _layout.rowCount() - 1 || _layout.at(cell).floor == Floor::CHIMNEY) return true;
        return false;
    }

    // Collects along both axes and drops an axis that adds fewer than two cells. With two equal
    // pieces to the left, one to the right and one above, the result has four cells: the one above
    // is dropped.
    std::vector<Cell> lineThrough(Cell cell) const {
        if (!isInLine(_layout, cell)) return {};
        std::vector<Cell> line{cell};
        for (int axis : {0, 1}) {
            const size_t before = line.size();
            for (Direction side : {SIDES[axis], SIDES[axis + 2]})
                for (Cell next = cell.towards(side); _layout.at(next).kind == _layout.at(cell).kind;
                     next = next.towards(side))
                    line.push_back(next);
            if (line.size() < before + 2) line.resize(before);
        }
        return line;
    }

    double ofLine(const std::vector<Cell>& line) const {
        double worth = 0;
        for (Cell cell : line) {
            const Square square = _layout.at(cell);
            worth += ofClearing(cell);
            // An obstacle that feels two cells of the line counts twice; a locked cell doesn't act
            // on its neighbours.
            for (int side = 0; side < 4 && !square.lock; ++side)
                if (feels(cell.towards(SIDES[side]), square.kind, SIDES[(side + 2) % 4]))
                    worth += ofHitting(_layout.at(cell.towards(SIDES[side])));
        }
        if (line.size() < 4) return worth;
        // Four cells give 0, five give 1, six or more give 2. A line of five thus adds 5, or 8
        // while its bomb is a goal.
        const int size = std::min(static_cast<int>(line.size()) - 4, 2);
        return worth + NEW_BOMBS[size] + (wants(TileBomb1 + size) ? GOAL : 0);
    }

    /// Whether an obstacle takes a line of that colour on that side.
    bool feels(Cell cell, int color, Direction side) const {
        // The count of a rope is the way from the piece before it, so the opposite side leads
        // back, link by link, to the head, which decides for the whole garland.
        while (_layout.at(cell).kind == TileGarlandTail)
            cell = cell.towards(SIDES[(_layout.at(cell).count + 2) % 4]);
        const Square square = _layout.at(cell);
        if (isFirecracker(square.kind)) return openSideOf(square.kind) == side;
        return isObstacle(square.kind) && (!colorWantedBy(square) || colorWantedBy(square) == color);
    }

    static bool isObstacle(int kind) { return kind > TileBomb3 && !isItem(kind); }

    double ofHitting(const Square& square) const {
        switch (square.kind) {
            case TileSnowmanPlace:
                return square.count ? 2 * GOAL : 0;
            case TileConePlace:
                return wants(TileBaseCone) ? GOAL : 0;
            case TilePropagator:
                return wants(TileMinion) ? 0 : HINDRANCE;
            default:
                return wants(TileFactory::traitsOf(square.kind).goal) ? GOAL : HINDRANCE;
        }
    }

    // A locked cell is worth its lock and nothing more. Otherwise a wanted piece in row 5 starts
    // at 0.1 + 0.1 + 1 = 1.2, so that the row decides between moves that are otherwise alike.
    double ofClearing(Cell cell) const {
        const Square square = _layout.at(cell);
        if (square.lock) return wants(TileLockIceTask) ? GOAL : HINDRANCE;
        double worth =
            ANY_PIECE + A_ROW_LOWER * cell.i + wants(square.kind == TileCup ? TileChocolate : square.kind);
        if (square.hasSnow() && (wants(TileBackSnowTask) || wants(TileGift))) worth += GOAL;
        if (square.floor == Floor::CHOCOLATE && wants(TileChocolate)) worth += GOAL;
        if (wants(TileBubble))
            worth += square.hasBubble ? GOAL : square.floor == Floor::GENERATOR ? HINDRANCE : 0;
        for (Cell above = cell; above.i >= 0; --above.i)
            if (isItem(_layout.at(above).kind)) worth += GOAL;
        return worth;
    }

    /// Of a hit on every cell that `isHit` names.
    double ofBlast(const auto& isHit) const {
        // Counts by cells: a large obstacle adds its worth for each of its cells that is hit, and
        // another bomb in the blast is worth no more than a cleared piece.
        double worth = 0;
        for (Cell cell : _cells) {
            const Square square = _layout.at(cell);
            if (square.kind > 0 && !isItem(square.kind) && isHit(cell))
                worth += isObstacle(square.kind) ? ofHitting(square) : ofClearing(cell);
        }
        return worth;
    }
    double ofSquare(Cell at, int reach) const {
        return ofBlast(
            [&](Cell cell) { return std::max(std::abs(cell.i - at.i), std::abs(cell.j - at.j)) <= reach; });
    }
    // Reach 0 is one row and one column, reach 1 three of each.
    double ofCross(Cell at, int reach) const {
        return ofBlast(
            [&](Cell cell) { return std::min(std::abs(cell.i - at.i), std::abs(cell.j - at.j)) <= reach; });
    }
    double ofAll() const {
        return ofBlast([](Cell) { return true; });
    }

    double ofBomb(Cell at, int partner) const {
        const int bomb = _layout.at(at).kind;
        // Setting off a bomb has a price, so a blast worth less than 2.5 loses to doing nothing
        // special elsewhere, unless such bombs are a goal.
        const double spent = wants(bomb) ? GOAL : -SPARED_BOMB;
        if (bomb == TileBomb1) return spent + ofSquare(at, 1);
        if (bomb == TileBomb2) return spent + ofCross(at, 0);
        if (!isColorOrCup(partner)) return spent + ofAll() / 10;
        return spent + ofBlast([&](Cell cell) { return _layout.at(cell).kind == partner; });
    }

    // The two are ordered by kind, so each pairing is handled once. Unlike a single bomb, a pair
    // pays no price for being spent.
    double ofPair(Cell at, int lesser, int greater) const {
        if (greater == TileBomb3) return ofAll() * (lesser == TileBomb1 ? 0.7 : 1);
        if (greater == TileBomb1) return ofSquare(at, 2);
        return lesser == TileBomb1 ? ofCross(at, 1) : 1.5 * ofCross(at, 0);
    }

    Layout _layout;
    // Has to stay below _layout, as members are initialised in the order of their declaration.
    const std::vector<Cell> _cells = _layout.cells();
    const Goals& _goals;
};

}  // namespace

std::optional<Move> Bot::choose(const GameLocation& board) {
    Glance glance(board);
    const std::vector<Move> moves = glance.moves();
    if (moves.empty()) return {};
    // Stands if the whim strikes or if no move is noticed; with three moves and attention 0.7 the
    // latter has a chance of 0.3 * 0.3 * 0.3 = 0.027.
    Move best = _chance.oneOf(moves);
    if (_chance.real() < _habits.whim) return best;

    std::optional<double> most;
    for (const Move& move : moves) {
        if (_chance.real() >= _habits.attention) continue;
        const double worth = glance.worthOf(move);
        // The first noticed move replaces the random one even at a negative worth; among equals
        // the earlier stays.
        if (most && worth <= *most) continue;
        best = move;
        most = worth;
    }
    return best;
}

}  // namespace levels
