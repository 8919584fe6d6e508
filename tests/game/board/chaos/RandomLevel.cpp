/*
 * Makes a random level by strewing layers over a grid that starts full of coloured pieces. The
 * order matters: floors come first, gifts lay their snow over them, pieces keep to cells that are
 * still plain, and covers have to know the piece beneath. Only then is the layout written into the
 * level and are the rules chosen. All choices are drawn from the one Chance, so one more draw, or
 * another order of draws, changes everything that follows.
 */
#include "tests/game/board/chaos/RandomLevel.h"

#include <algorithm>

#include "game/board/pieces/TileFactory.h"
#include "tools/levels/Layout.h"

namespace game {
namespace {

using namespace levels;
using levels::Floor;

class LevelStrewer {
public:
    explicit LevelStrewer(Chance& chance)
        : _chance(chance), _layout(chance.between(4, 9), chance.between(4, 9)) {}

    LevelData level() {
        LevelData level;
        // ANY_COLOR also marks a cell as not yet taken, which is what isPlain asks for.
        for (const Cell cell : _layout.cells()) _layout[cell].kind = ANY_COLOR;
        for (int count = _chance.between(0, 3); count > 0; --count) strewFloor();
        // The count makes the letter, so two gifts never share one: with two of them they are 'r'
        // and then 'q'.
        for (int count = _chance.between(0, 2); count > 0; --count) hideGift('p' + count);
        for (int count = _chance.between(0, 5); count > 0; --count) strewPieces();
        for (int count = _chance.between(0, 2); count > 0; --count) strewCovers();
        _layout.layInto(level);
        chooseRules(level);
        return level;
    }

private:
    bool sometimes() { return _chance.real() < 0.25; }
    Cell anyCell() {
        return {_chance.between(0, _layout.rowCount() - 1), _chance.between(0, _layout.colCount() - 1)};
    }
    bool isPlain(Cell cell) const { return _layout.at(cell).kind == ANY_COLOR; }

    void strewFloor() {
        const auto floor = static_cast<Floor>(_chance.between(1, static_cast<int>(Floor::CHIMNEY)));
        // A cell may be drawn twice, so the floor can cover fewer cells than the count says.
        for (int count = _chance.between(1, 8); count > 0; --count) _layout[anyCell()].floor = floor;
    }

    void hideGift(char letter) {
        constexpr Cell SIZES[] = {{1, 1}, {2, 2}, {2, 1}, {1, 2}, {3, 2}, {2, 3}};
        const std::vector<Cell> cells = block(anyCell(), _chance.oneOf(SIZES));
        // A block of 3 by 2 that starts in the last row reaches past the grid, so isPlain, which
        // reads through at(), is asked before the cell is indexed.
        if (!std::ranges::all_of(cells, [&](Cell cell) { return isPlain(cell) && !_layout[cell].gift; }))
            return;
        for (const Cell cell : cells) {
            _layout[cell].gift = letter;
            _layout[cell].floor = sometimes() ? Floor::DEEP_SNOW : Floor::SNOW;
        }
    }

    void strewPieces() {
        // HOLE is listed twice to be twice as likely as any single kind. The plain colours up to
        // TileBaseBow are left out, as the grid is full of them, and garland tails come only with
        // their head.
        std::vector<int> kinds = {HOLE, HOLE, NO_PIECE};
        for (const TileTraits& row : TileFactory::kinds())
            if (row.make && row.kind > TileBaseBow && row.kind != TileGarlandTail) kinds.push_back(row.kind);
        const int kind = _chance.oneOf(kinds);
        for (int count = _chance.between(1, 5); count > 0; --count) put(kind, anyCell());
    }

    void put(int kind, Cell corner) {
        const std::vector<Cell> cells = block(corner, sizeOf(kind));
        // A large piece is put down whole or not at all, and one that finds no room is dropped
        // without another try.
        if (!std::ranges::all_of(cells, [&](Cell cell) { return isPlain(cell); })) return;
        if (kind == HOLE && _layout[corner].gift) return;
        const int count = countFor(kind);
        for (const Cell cell : cells) {
            _layout[cell].kind = kind;
            _layout[cell].count = count;
        }
        // The whole square is reset, so a floor that was strewn there goes too. A gift can't be
        // lost by this, as its cells are refused above.
        if (kind == HOLE) _layout[corner] = {};
        if (kind == TileGarlandHead) unrollGarland(corner);
    }

    int countFor(int kind) {
        if (kind == TileBasket || (kind >= TileSock1 && kind <= TileSock3)) return _chance.between(1, 12);
        if (kind == TileSnowmanPlace) return _chance.between(0, 3);
        if (kind == TileGarlandHead) return _chance.between(0, 4);
        // The truth value serves as the number: a propagator gets 0 or 1, and any other kind 0
        // without a draw.
        return kind == TilePropagator && _chance.coin();
    }

    // Each tail keeps the direction from the cell before it to its own. A step that is blocked
    // still uses up length: of 3 steps with one blocked, 2 tails are left.
    void unrollGarland(Cell cell) {
        for (int length = _chance.between(0, 5); length > 0; --length) {
            const Direction side = _chance.oneOf(SIDES);
            if (!isPlain(cell.towards(side))) continue;
            cell = cell.towards(side);
            _layout[cell].kind = TileGarlandTail;
            _layout[cell].count = static_cast<int>(side);
        }
    }

    void strewCovers() {
        const bool areBubbles = sometimes();
        for (int count = _chance.between(1, 8); count > 0; --count) {
            Square& square = _layout[anyCell()];
            // A coloured piece takes either cover, a bomb takes only a lock, and nothing else is
            // covered.
            if (!square.isColored() && (areBubbles || !isBomb(square.kind))) continue;
            if (areBubbles)
                square.hasBubble = true;
            else
                square.lock = _chance.between(1, 3);
        }
    }

    void chooseRules(LevelData& level) {
        level.moves = _chance.between(3, 25);
        // The colours follow one another from a random start and wrap round, since TileBaseBow
        // itself gives 1 again.
        for (int color = _chance.between(1, 7), count = _chance.between(4, 6); count > 0; --count)
            level.colors.push_back(color++ % TileBaseBow + 1);
        // The cup takes the last place and the first goal the first, and there are at least four
        // colours, so the goal never loses its colour to the cup.
        if (sometimes()) level.colors.back() = TileCup;
        level.elementTasks = {{level.colors[0], _chance.between(3, 40)}};
        constexpr int RARE_GOALS[] = {TileBaseCone, TileChocolate, TileBomb1, TileBomb2, TileMinion};
        if (sometimes()) level.elementTasks.push_back({_chance.oneOf(RARE_GOALS), _chance.between(1, 4)});

        for (SpawnerData* spawner : {&level.dropDown, &level.dropDown2, &level.bubble, &level.cookies})
            if (_chance.real() < 0.15) *spawner = {_chance.between(1, 6), 0, 6, _chance.between(1, 3)};
        for (bool* isGoal : {&level.cookiesAtTask, &level.applePieTask, &level.garlandTask, &level.snowTask,
                             &level.iceTask, &level.iceWallTask})
            *isGoal = _chance.coin();
    }

    Chance& _chance;
    Layout _layout;
};

}  // namespace

LevelData randomLevel(Chance& chance) { return LevelStrewer(chance).level(); }

}  // namespace game
