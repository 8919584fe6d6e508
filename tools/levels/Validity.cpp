#include "tools/levels/Validity.h"

#include <algorithm>

#include "core/Error.h"
#include "core/Text.h"
#include "game/board/Goals.h"
#include "tools/levels/Terrain.h"

namespace levels {

namespace {

constexpr int LONGEST_SIDE = 9, FEWEST_FREE_PIECES = 24;

class Inspection {
public:
    explicit Inspection(const LevelData& level) : _level(level) {}

    std::vector<std::string> run() {
        checkFrame();
        checkGoals();
        checkColors();
        checkList();
        checkSpawners();
        checkSupplies();
        for (Cell cell : _cells) {
            if (_layout.at(cell).isHole()) continue;
            checkLayers(cell);
            checkReach(cell);
            checkNeighbours(cell);
            checkItemFrom(cell);
            checkShaft(cell);
        }
        checkRests();
        return _faults;
    }

private:
    void refuse(bool isSo, const char* fault) {
        if (isSo) _faults.emplace_back(fault);
    }
    void refuse(bool isSo, const char* fault, Cell cell) {
        if (isSo) _faults.push_back(core::join(fault, " at row ", cell.i, ", column ", cell.j));
    }

    int countOf(TileKind kind) const {
        return _layout.count([kind](const Square& square) { return square.kind == kind; });
    }
    int countOf(Floor floor) const {
        return _layout.count([floor](const Square& square) { return square.floor == floor; });
    }
    bool hasColor(int color) const { return std::ranges::count(_level.colors, color); }
    int askedFor(int kind) const {
        const auto task = std::ranges::find(_level.elementTasks, kind, &ElementTask::colorNum);
        return task == _level.elementTasks.end() ? 0 : task->count;
    }

    void checkFrame() {
        const int rows = _layout.rowCount(), columns = _layout.colCount();
        refuse(rows > LONGEST_SIDE || columns > LONGEST_SIDE, "The board is larger than 9 by 9");
        const auto isHole = [this](Cell cell) { return _layout.at(cell).isHole(); };
        for (const auto& border : {block({0, 0}, {1, columns}), block({rows - 1, 0}, {1, columns}),
                                   block({0, 0}, {rows, 1}), block({0, columns - 1}, {rows, 1})})
            refuse(std::ranges::all_of(border, isHole), "A border row or column is empty");
        const int free = _layout.count(&Square::isFree);
        refuse(free < FEWEST_FREE_PIECES, "Fewer than 24 pieces are free");
    }

    void checkGoals() {
        const size_t goals = goalsOf(_level).size();
        refuse(goals == 0, "There is no goal");
        refuse(goals > 4, "There are more than four goals");
        refuse(_level.moves <= 0, "There are no moves");
        refuse(!_level.starsScoreLevel, "Stars must be scores, or a win may earn none");
        const auto [one, two, three] = _level.percents;
        refuse(!(0 < one && one < two && two < three), "The stars don't rise");
    }

    void checkColors() {
        std::vector<int> different = _level.colors;
        std::ranges::sort(different);
        different.erase(std::unique(different.begin(), different.end()), different.end());
        refuse(different.size() < 4 || _level.colors.size() > 6, "There must be four to six colours");
        for (const ElementTask& task : _level.elementTasks)
            refuse(isColor(task.colorNum) && !hasColor(task.colorNum), "A goal's colour never falls");
        for (Cell cell : _cells) {
            const int wanted = colorWantedBy(_layout.at(cell));
            refuse(wanted && !hasColor(wanted), "The colour that it wants never falls", cell);
            refuse(isInLine(_layout, cell), "A line stands ready", cell);
        }
    }

    /// What overlaps, is there twice, or lies outside or over a hole doesn't come back from a layout.
    void checkList() {
        LevelData again;
        _layout.layInto(again);
        refuse(again.otherTilesData.size() != _level.otherTilesData.size(), "Pieces overlap or lie outside");
        for (const OtherTileData& piece : _level.otherTilesData) {
            const Cell cell{piece.i, piece.j};
            refuse(!_layout.contains(cell) || _level.tileMatrixArray[cell.i][cell.j] <= 0,
                   "A piece has no cell", cell);
        }
    }

    void checkSpawners() {
        const bool hasGenerator = countOf(Floor::GENERATOR);
        for (const SpawnerData* spawner :
             {&_level.dropDown, &_level.dropDown2, &_level.cookies, &_level.bubble})
            refuse(spawner->count > 0 && spawner->maxOnStage <= 0 &&
                       !(spawner == &_level.bubble && hasGenerator),
                   "What is to fall in has no room");
        refuse(hasGenerator && !_level.bubble.count && !_layout.count(&Square::hasBubble),
               "A generator makes bubbles that are no goal");
        // A bubble under a new minion goes back to those that are still to come.
        refuse(countOf(TilePropagator) && _layout.count(&Square::hasBubble) && !_level.bubble.maxOnStage &&
                   !hasGenerator,
               "A propagator may take a bubble that never comes back");
        refuse(doItemsFall() && !hasItems(), "Without an item at the start there are no chimneys");
    }

    void checkSupplies() {
        refuse(countOf(TileConePlace) && !askedFor(TileBaseCone), "Cones are no goal");
        refuse(askedFor(TileBaseCone) && !countOf(TileConePlace), "No cones grow");
        refuse(askedFor(TileChocolate) && !hasColor(TileCup), "More chocolate needs cups");
        refuse(askedFor(TileMinion) > countOf(TileMinion) && !countOf(TilePropagator),
               "More minions need a propagator");
        const int snowmen = _layout.count(
            [](const Square& square) { return square.kind == TileSnowmanPlace && square.count; });
        refuse(snowmen && snowmen >= countOf(TileSnowmanPlace), "A snowman has no place to jump to");
    }

    void checkLayers(Cell cell) {
        const Square square = _layout.at(cell);
        const bool isPlain = square.isColored() || isBomb(square.kind);
        refuse(square.kind == TileEmpty, "An invisible piece", cell);
        refuse(stays(square) && isCoated(square), "Snow or chocolate can't be cleared", cell);
        refuse(square.gift && !square.hasSnow(), "A gift isn't under snow", cell);
        refuse(!isPlain && (square.lock || (square.hasBubble && !isCookie(square.kind))),
               "A lock or bubble on an object", cell);
        if (square.floor == Floor::CHIMNEY)
            refuse(cell.i == _layout.rowCount() - 1, "An inner chimney is in the last row", cell);
    }

    void checkReach(Cell cell) {
        const Square square = _layout.at(cell);
        refuse(_terrain.isOpen(cell) && !_terrain.isFed(cell), "No pieces come to the cell", cell);
        if (_terrain.isIsland(cell)) {
            refuse(!_terrain.isInCrossfire(cell), "Not even a bomb reaches the cell", cell);
        } else if (isCoated(square) || square.lock) {
            refuse(!_terrain.lineCount(cell), "No line runs through the cell", cell);
        } else if (isFirecracker(square.kind)) {
            refuse(!_terrain.lineCount(cell.towards(openSideOf(square.kind))),
                   "A firecracker's open side is shut", cell);
        }
    }

    void checkNeighbours(Cell cell) {
        const int kind = _layout.at(cell).kind;
        if (kind == TilePropagator)
            for (Cell near : block(cell + Cell{-1, -1}, {3, 3}))
                refuse(_layout.at(near).floor == Floor::CHOCOLATE, "A propagator would wipe the chocolate",
                       near);
        if (!isSock(kind)) return;
        for (Direction side : SIDES) {
            const Square near = _layout.at(cell.towards(side));
            refuse(isCoated(near) || (blocks(near) && !near.lock && !isSock(near.kind)),
                   "A sock takes the lines that its neighbour needs", cell.towards(side));
        }
    }

    void checkItemFrom(Cell cell) {
        const Square square = _layout.at(cell);
        if (isItem(square.kind))
            refuse(cell.i == _layout.rowCount() - 1 || square.floor == Floor::CHIMNEY,
                   "An item stands on an exit", cell);
        else if (cell.i > 0 || !doItemsFall() || !_terrain.isOpen(cell))
            return;
        for (Cell end : _terrain.deadEndsFrom(cell)) refuse(true, "An item may get stuck", end);
    }

    /// A swap takes an item anywhere, also into a shaft that ends above a hole and has no other way out.
    void checkShaft(Cell cell) {
        constexpr Cell WAYS_OUT[] = {{0, -1}, {0, 1}, {1, -1}, {1, 0}, {1, 1}};
        const auto isShut = [&](Cell way) { return !_terrain.isOpen(cell + way); };
        refuse(_terrain.isOpen(cell) && std::ranges::all_of(WAYS_OUT, isShut) && !_terrain.isIsland(cell) &&
                   cell.i < _layout.rowCount() - 1 && _layout.at(cell).floor != Floor::CHIMNEY && hasItems(),
               "An item may be caught", cell);
    }

    /// Cookies and bubbles may fall where only a bomb finds them, and no level should be lost by that.
    void checkRests() {
        std::vector<Cell> ofCookies, ofBubbles;
        for (Cell cell : _cells) {
            const Square square = _layout.at(cell);
            const bool isSource = _terrain.isFed(cell) && !_terrain.isOpen(cell.towards(Direction::UP));
            const std::vector<Cell> rests = _terrain.restsFrom(cell);
            if (_level.cookiesAtTask && (isCookie(square.kind) || (isSource && _level.cookies.count)))
                ofCookies.insert(ofCookies.end(), rests.begin(), rests.end());
            if (square.hasBubble || square.floor == Floor::GENERATOR || (isSource && _level.bubble.count))
                ofBubbles.insert(ofBubbles.end(), rests.begin(), rests.end());
        }
        for (Cell cell : _cells) {
            refuse(std::ranges::count(ofCookies, cell) && !_terrain.hasLineBeside(cell),
                   "A cookie may end beside no line", cell);
            refuse(std::ranges::count(ofBubbles, cell) && !_terrain.lineCount(cell),
                   "A bubble may end where no line runs", cell);
        }
    }

    bool hasItems() const {
        return _layout.count([](const Square& square) { return isItem(square.kind); });
    }
    bool doItemsFall() const { return _level.dropDown.count > 0 || _level.dropDown2.count > 0; }
    static bool isCookie(int kind) { return kind == TileFirstCookiesId || kind == TileSecondCookiesId; }
    static bool isCoated(const Square& square) {
        return square.hasSnow() || square.floor == Floor::CHOCOLATE;
    }

    const LevelData& _level;
    const Layout _layout{_level};
    const std::vector<Cell> _cells = _layout.cells();
    const Terrain _terrain{_layout, Terrain::WHEN_CLEARED};
    std::vector<std::string> _faults;
};

}  // namespace

std::vector<std::string> faultsOf(const LevelData& level) {
    try {
        return Inspection(level).run();
    } catch (const core::ArgumentError& broken) {
        return {broken.what()};
    }
}

bool isInLine(const Layout& layout, Cell cell) {
    const int color = layout.at(cell).kind;
    const auto runTo = [&](Direction side) {
        int length = 0;
        for (Cell next = cell.towards(side); layout.at(next).kind == color; next = next.towards(side))
            ++length;
        return length;
    };
    return isColorOrCup(color) && (runTo(Direction::LEFT) + runTo(Direction::RIGHT) >= 2 ||
                                   runTo(Direction::UP) + runTo(Direction::DOWN) >= 2);
}

}  // namespace levels
