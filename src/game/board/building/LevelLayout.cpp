/*
 * Translates between the numbers of a level and the pieces and floors of a board. Reading takes a
 * cell code through `FLOORS` to a `CellPlan`, and an entry through `PLACED` to a `TileSetup`.
 * Writing goes back through the same two tables, so a changed row changes both directions at once.
 * `layInto()` joins the two ways of writing for a whole grid: the code holds the floor and the
 * locks, and an entry names the piece where the code can't. `Census` reads a level by the same
 * rules to count what it starts with.
 */
#include "game/board/building/LevelLayout.h"

#include "game/board/GameLocation.h"
#include "game/board/obstacles/GiftFactory.h"

namespace game {

namespace {

/// The codes of one floor: bare, under a colour, and under a colour with one, two and three locks.
constexpr struct {
    Floor floor;
    // The index carries the meaning: 0 is bare, and from 1 on it is one more than the number of
    // locks. Code 8 is at index 3 of the second row, so it reads as `matchNum` 1 under a colour
    // with two locks.
    std::array<int, 5> codes;
} FLOORS[] = {{{}, {1, 4, 13, 14, 15}},
              {{.matchNum = 1}, {2, 5, 7, 8, 9}},
              {{.matchNum = 2}, {3, 6, 10, 11, 12}},
              {{.matchNum = Floor::BUBBLE_GENERATOR}, {25, 26, 27, 28, 29}},
              {{.hasChocolate = true}, {34, 33, 30, 31, 32}},
              {{.hasDropDownPlace = true}, {39, 35, 36, 37, 38}}};

/// The kinds that have a type of their own in level files. A new one needs none: it goes by its number.
constexpr struct {
    PlacedType type;
    int kind;
} PLACED[] = {{PlacedType::DROP_DOWN2, TileDropDown2},
              {PlacedType::BASKET, TileBasket},
              {PlacedType::DROP_DOWN, TileDropDown1},
              {PlacedType::CANDLE, TileCandle},
              {PlacedType::CONE_PLACE, TileConePlace},
              {PlacedType::BAG, TileBag},
              {PlacedType::ROCK1, TileIceWall1},
              {PlacedType::ROCK2, TileIceWall2},
              {PlacedType::ROCK3, TileIceWall3},
              {PlacedType::ROCK4, TileIceWall4},
              {PlacedType::ROCK5, TileIceWall5},
              {PlacedType::SOCK1, TileSock1},
              {PlacedType::SOCK2, TileSock2},
              {PlacedType::SOCK3, TileSock3},
              {PlacedType::SNOWMAN_PLACE, TileSnowmanPlace},
              {PlacedType::PROPAGATOR, TilePropagator},
              {PlacedType::EMPTY_TILE, TileEmpty},
              {PlacedType::COOKIES, TileFirstCookiesId},
              {PlacedType::COOKIES2, TileSecondCookiesId},
              {PlacedType::APPLE_PIE, TileApplePie},
              {PlacedType::GARLAND_HEAD, TileGarlandHead},
              {PlacedType::GARLAND_TAIL, TileGarlandTail},
              {PlacedType::MINION, TileMinion}};

bool isFirecrackerKind(int kind) { return TileFactory::traitsOf(kind).goal == TileFirecracker1; }

/// What a level places as a fixed piece, over a cell's colour.
bool hasNoType(int kind) { return isColorOrCup(kind) || isBomb(kind) || kind == TileMarshmallow; }

int kindOf(const OtherTileData& entry) {
    // These two types carry the kind itself in `colorNum`; for the others the type decides, and
    // `colorNum` is passed on as a separate value.
    if (entry.tType == PlacedType::FIXED_TILE || entry.tType == PlacedType::FIRECRACKER)
        return entry.colorNum;
    for (const auto& [type, kind] : PLACED)
        if (type == entry.tType) return kind;
    // Bubbles and gifts end here, as they have no row in `PLACED`.
    return 0;
}

/// It goes by its number like a fixed colour, but takes its cell like any other obstacle.
bool isNumberedObstacle(int kind) { return isPlacedByNumber(kind) && !hasNoType(kind); }

/// The obstacle that takes the place of what a cell's code says; nothing for a colour, a cup or a bomb.
const TileTraits* obstacleAt(const LevelData& level, Cell cell) {
    // The first entry that covers the cell wins, so the order of the entries matters where two
    // overlap.
    for (const OtherTileData& entry : level.otherTilesData) {
        const TileSetup setup = setupOf(entry);
        const TileTraits& traits = TileFactory::traitsOf(setup.tileNum);
        // The place within the piece, counted from its upper left cell. For a piece of 2 by 2 at
        // (2, 3), cell (3, 4) gives (1, 1) and is covered, while (1, 3) gives row -1 and is not.
        const Cell inside{cell.i - entry.i, cell.j - entry.j};
        if (setup.tileNum != 0 && !setup.isFixedTile && inside.i >= 0 && inside.i < traits.rows &&
            inside.j >= 0 && inside.j < traits.columns)
            return &traits;
    }
    return nullptr;
}

bool startsWithBubble(const LevelData& level, Cell cell) {
    // An obstacle decides alone, since it replaces whatever the code or a fixed entry says about
    // the cell.
    if (const TileTraits* obstacle = obstacleAt(level, cell)) return canWearBubble(obstacle->kind);
    return CellPlan::at(level, cell).piece != CellPlan::NO_PIECE ||
           std::ranges::any_of(level.otherTilesData, [&](const OtherTileData& entry) {
               return entry.tType == PlacedType::FIXED_TILE && Cell{entry.i, entry.j} == cell;
           });
}

/// No code has chocolate together with another floor, or a bomb on any but the plain one.
int codeOf(const BackTile* back, const Tile* tile) {
    if (!back) return 0;
    CellPlan plan{.floor = *back};
    // `FLOORS` has chocolate only by itself. With both set, `code()` would find no row and
    // `value()` would throw.
    if (back->matchNum > 0 || back->hasDropDownPlace) plan.floor.hasChocolate = false;
    if (!tile) return plan.code().value();
    plan.lockNum = tile->lockNum();
    plan.piece = tile->tileNum;
    // Only a bomb on a plain floor without locks has a code of its own. Any other kind is written
    // as "some colour", and `layInto()` adds the entry that names it. A colour with one lock on
    // `matchNum` 1 has no code at first, and then gets 7.
    if (!plan.code()) plan.piece = CellPlan::ANY_COLOR;
    return plan.code().value();
}

}  // namespace

// ---- cell codes

CellPlan CellPlan::ofCode(int code) {
    // Bombs are looked up before the table because their code is their kind. A positive code that
    // is in neither becomes a colour on the plain floor, which `code()` writes back as 4.
    if (code <= 0) return {.isHole = true};
    if (isBomb(code)) return {.piece = code};
    for (const auto& [floor, codes] : FLOORS)
        for (int place = 0; place < std::ssize(codes); ++place)
            if (codes[place] == code)
                return {.floor = floor,
                        .piece = place == 0 ? NO_PIECE : ANY_COLOR,
                        .lockNum = std::max(place - 1, 0)};
    return {.piece = ANY_COLOR};
}

CellPlan CellPlan::at(const LevelData& level, Cell cell) {
    if (cell.i < 0 || cell.i >= level.rowCount() || cell.j < 0 || cell.j >= level.colCount())
        return ofCode(0);
    const std::vector<int>& row = level.tileMatrixArray[cell.i];
    return ofCode(cell.j < std::ssize(row) ? row[cell.j] : 0);
}

std::optional<int> CellPlan::code() const {
    // This has to come first: a hole also has the default floor and no piece, and would otherwise
    // be written as 1, the bare floor.
    if (isHole) return 0;
    if (isBomb(piece) && floor == Floor{} && lockNum == 0) return piece;
    // A code can't tell one kind from another. `ANY_COLOR` is negative and passes on to the table.
    if (piece > NO_PIECE) return {};
    // `at()` throws for more than three locks, as the rows end there.
    for (const auto& row : FLOORS)
        if (row.floor == floor) return row.codes.at(piece == NO_PIECE ? 0 : 1 + lockNum);
    return {};
}

// ---- entries

bool canWearBubble(int kind) {
    const TileTraits& traits = TileFactory::traitsOf(kind);
    return hasNoType(kind) || traits.goal == TileFirstCookiesId || traits.rows > 1;
}

// A kind that gets a row in `PLACED` drops out here. A `FIXED_TILE` entry with its number then
// counts as a fixed tile, so `obstacleAt()` and `Census` no longer take it for an obstacle.
bool isPlacedByNumber(int kind) {
    return kind > 0 && TileFactory::traitsOf(kind).make && !isFirecrackerKind(kind) &&
           std::ranges::none_of(PLACED, [kind](const auto& row) { return row.kind == kind; });
}

TileSetup setupOf(const OtherTileData& entry) {
    // An empty place gets a count of 0 whatever the entry says, because `entryOf()` tells from the
    // count whether there is a snowman.
    const bool isEmptyPlace = entry.tType == PlacedType::SNOWMAN_PLACE && !entry.hasSnowman;
    return {.cell = {entry.i, entry.j},
            .tileNum = kindOf(entry),
            .isFixedTile = entry.tType == PlacedType::FIXED_TILE && !isNumberedObstacle(entry.colorNum),
            .sockCount = isEmptyPlace ? 0 : entry.sockCount,
            .howCreated = BombOrigin::LEVEL,
            .garlandIndex = entry.garlandIndex,
            .positionIndex = entry.positionIndex,
            .colorNum = entry.colorNum};
}

// The entry begins as one that goes by number, with the kind in `colorNum`. If `PLACED` has a type
// for the kind, that type replaces it, and `colorNum` is free to hold the piece's own value again.
OtherTileData entryOf(const TileSetup& setup) {
    OtherTileData entry{
        .tType = isFirecrackerKind(setup.tileNum) ? PlacedType::FIRECRACKER : PlacedType::FIXED_TILE,
        .i = setup.cell.i,
        .j = setup.cell.j,
        .colorNum = setup.tileNum,
        .sockCount = setup.sockCount,
        .hasSnowman = setup.tileNum == TileSnowmanPlace && setup.sockCount > 0,
        .garlandIndex = setup.garlandIndex,
        .positionIndex = setup.positionIndex};
    if (hasNoType(setup.tileNum)) return entry;
    for (const auto& [type, kind] : PLACED) {
        if (kind != setup.tileNum) continue;
        entry.tType = type;
        entry.colorNum = setup.colorNum;
    }
    return entry;
}

bool isUsable(const OtherTileData& entry, const LevelData& level) {
    const TileTraits& traits = TileFactory::traitsOf(kindOf(entry));
    // Bubbles and gifts have kind 0 here, so the checks on the kind's traits are not meant for
    // them.
    const bool isPiece = entry.tType != PlacedType::BUBBLE && entry.tType != PlacedType::GIFT;
    if (isPiece && (!traits.make || traits.kind == TileBubble)) return false;
    if (entry.tType == PlacedType::GIFT && !GiftFactory::isKind(entry.colorNum)) return false;
    if (entry.tType == PlacedType::FIRECRACKER && !isFirecrackerKind(traits.kind)) return false;
    // The whole piece has to fit: in a level of 9 rows, a piece of 2 rows may begin in row 7 at
    // the latest.
    return entry.i >= 0 && entry.j >= 0 && entry.i <= level.rowCount() - traits.rows &&
           entry.j <= level.colCount() - traits.columns;
}

// ---- whole levels

Census::Census(const LevelData& level) {
    for (int i = 0; i < level.rowCount(); ++i)
        for (int j = 0; j < level.colCount(); ++j) {
            const CellPlan plan = CellPlan::at(level, {i, j});
            if (plan.floor.hasSnow()) ++_counts[TileBackSnowTask];
            if (plan.floor.hasChocolate) ++_counts[TileChocolate];
            // A lock in the code doesn't count under an obstacle, which takes the place of what
            // the code says.
            if (plan.lockNum > 0 && !obstacleAt(level, {i, j})) ++_counts[TileLockIceTask];
        }
    for (const OtherTileData& entry : level.otherTilesData) {
        if (!isUsable(entry, level)) continue;
        switch (entry.tType) {
            case PlacedType::BUBBLE:
                // Adds 1 or 0: a bubble on something that can't wear one is not counted.
                _counts[TileBubble] += startsWithBubble(level, {entry.i, entry.j});
                break;
            case PlacedType::GIFT:
                ++_counts[TileGift];
                break;
            case PlacedType::SNOWMAN_PLACE:
                _counts[TileSnowmanPlace] += entry.hasSnowman;
                break;
            case PlacedType::FIXED_TILE:
                // Fixed colours, cups and bombs are no goals to count here; only obstacles that go
                // by number are.
                if (isNumberedObstacle(entry.colorNum)) ++_counts[TileFactory::traitsOf(entry.colorNum).goal];
                break;
            // The head is counted below, so a garland with both ends counts once.
            case PlacedType::GARLAND_TAIL:
                break;
            default:
                // Counted by goal and not by kind, so that kinds with a common goal add up.
                ++_counts[TileFactory::traitsOf(kindOf(entry)).goal];
        }
    }
}

int Census::operator[](int goal) const {
    // A lookup with `[]` would insert the missing goal, which a const method can't do.
    const auto count = _counts.find(goal);
    return count == _counts.end() ? 0 : count->second;
}

void layInto(LevelData& level, const BackMatrix& backs, const TileMatrix& tiles) {
    // Everything but the gifts is written anew from the grids, so the old entries must go first or
    // pieces would be placed twice.
    std::erase_if(level.otherTilesData,
                  [](const OtherTileData& old) { return old.tType != PlacedType::GIFT; });
    level.tileMatrixArray.assign(backs.rowCount(), std::vector<int>(backs.colCount()));
    for (Cell cell : backs.cells()) {
        const Tile* tile = tiles.getValue(cell);
        if (tile && tile->tileNum <= 0) tile = nullptr;  // the editor's mark of an empty cell
        const int code = level.tileMatrixArray[cell.i][cell.j] = codeOf(backs.getValue(cell), tile);
        // A piece of several cells is met in each of them, but only its own cell may write the
        // entry.
        if (!tile || tile->cell != cell) continue;
        // A bomb's code already names it. Everything else needs an entry, since its code says no
        // more than "some colour".
        if (!isBomb(code)) level.otherTilesData.push_back(entryOf(tile->describe()));
        if (tile->hasBubble) level.otherTilesData.push_back({PlacedType::BUBBLE, cell.i, cell.j});
    }
}

LevelData levelOf(const GameLocation& board) {
    // A copy, so the board keeps the level it was started with.
    LevelData level = board.levelData;
    level.moves = board.moves->leftMoves();
    layInto(level, board.backMatrix, board.tileMatrix);
    return level;
}

}  // namespace game
