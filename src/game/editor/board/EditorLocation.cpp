/*
 * Builds the editor's board from a level, changes it and writes it back. layLevel() lays the plain
 * cells first and the level's special entries over them; later changes go through lay(),
 * setFloor() and resize(), and put() does the placing for all. keep() copies the board and the
 * gifts into _level after building, after resizing and whenever the layers report a touch. A piece
 * of several cells stands in tileMatrix under each of them, so it has to be taken off as a whole.
 */
#include "game/editor/board/EditorLocation.h"

#include "game/board/building/LevelLayout.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

void EditorLocation::build() {
    _chance = Chance(static_cast<uint64_t>(MathUtils::random() * 0x1p53));
    *singleton<BoardOfEditor>() = {engine.get(), layers.get()};
    // Cells take touches, not pictures: an empty one is found all the same.
    Quad* ground = layers->tile->addChild(make<Quad>(MAX_SIDE * blockSize(), MAX_SIDE * blockSize()));
    // With MAX_SIDE on both sides it covers the largest board, and a resize needn't touch it.
    ground->setAlpha(0);
    layLevel(*_level);
    alignLayers();
    keep();
    listen(layers->getContainer()->touched(), on<&EditorLocation::keep>(this));
}

void EditorLocation::destroy() {
    if (isDisposed()) return;
    Controller::destroy();
    engine->destroy();
    layers->destroy();
    tileMatrix = {};
    backMatrix = {};
    gifts.clear();
    *singleton<BoardOfEditor>() = {};
}

// Centres the board in the area. Rounding down keeps it on whole coordinates: a board 625 wide in
// an area 1000 wide from 0 begins at 187, not 187.5.
void EditorLocation::alignLayers() {
    const Point size{tileMatrix.colCount() * blockSize(), tileMatrix.rowCount() * blockSize()};
    const Point corner{std::floor(_area.x + (_area.width - size.x) / 2),
                       std::floor(_area.y + (_area.height - size.y) / 2)};
    layers->placeBoard(corner);
    layers->giftEditor->setPosition(corner);
}

// ---- from the level, and back

void EditorLocation::layLevel(const LevelData& level) {
    const int rows = std::clamp(level.rowCount(), MIN_SIDE, MAX_SIDE);
    const int columns = std::clamp(level.colCount(), MIN_SIDE, MAX_SIDE);
    tileMatrix = TileMatrix(rows, columns);
    backMatrix = BackMatrix(rows, columns);
    for (Cell cell : tileMatrix.cells()) {
        const CellPlan plan = CellPlan::at(level, cell);
        // Laid before the piece, so that put() finds the planned floor and doesn't add a plain
        // one.
        if (!plan.isHole) setFloor(cell, plan.floor);
        const int kind = plan.piece == CellPlan::ANY_COLOR  ? randomColor()
                         : plan.piece == CellPlan::NO_PIECE ? EMPTY_PLACE
                                                            : plan.piece;
        put({.cell = cell, .tileNum = kind, .lockNum = plan.lockNum});
    }
    for (const OtherTileData& entry : level.otherTilesData)
        if (isUsable(entry, level)) layEntry(entry);
    garlands.onLevelCreated();
}

/// A piece takes over the lock of its cell, and the bubble if it can.
void EditorLocation::layEntry(const OtherTileData& entry) {
    const Cell cell{entry.i, entry.j};
    TileSetup setup = setupOf(entry);
    const std::vector<Cell> cells = cellsOf(cell, setup.tileNum);
    // The last cell is the corner opposite the first. If it is on the board, so is the rest: a
    // piece of 2 by 2 at (3, 4) needs (4, 5). One that sticks out isn't laid.
    if (!tileMatrix.contains(cells.back())) return;
    Tile* old = tileMatrix.getValue(cell);
    // Gifts and bubbles leave the piece in its cell, so both return before put(). For a gift,
    // sockCount holds its turn.
    if (entry.tType == PlacedType::GIFT) return addGift(cell, entry.colorNum, entry.sockCount);
    if (entry.tType == PlacedType::BUBBLE) {
        if (canWearBubble(old->tileNum)) old->createBubble();
        return;
    }
    // Read now, because put() frees the old tile.
    setup.lockNum = old->lockNum();
    setup.hasBubble = old->hasBubble && canWearBubble(setup.tileNum);
    if (isBomb(setup.tileNum)) setup.isFixedTile = false;
    put(setup);
}

void EditorLocation::keep() {
    for (EditorGift* gift : gifts) keepInside(*gift);
    // The level's gift entries are replaced by the current list, so repeated calls don't pile them
    // up. The gifts were turned inside first, so the turn that is written is the final one.
    std::erase_if(_level->otherTilesData,
                  [](const OtherTileData& old) { return old.tType == PlacedType::GIFT; });
    _level->takeBoard(backMatrix, tileMatrix);
    for (const EditorGift* gift : gifts)
        _level->otherTilesData.push_back(
            {PlacedType::GIFT, gift->cell.i, gift->cell.j, gift->num, gift->rotateNum()});
}

// ---- cells

std::vector<Cell> EditorLocation::cellsOf(Cell cell, int kind) {
    const TileTraits& traits = TileFactory::traitsOf(kind);
    std::vector<Cell> cells;
    for (int i = 0; i < traits.rows; ++i)
        for (int j = 0; j < traits.columns; ++j) cells.push_back(cell + Cell{i, j});
    return cells;
}

Tile* EditorLocation::lay(const TileSetup& setup, const std::optional<Floor>& floor) {
    for (Cell cell : cellsOf(setup.cell, setup.tileNum)) {
        // The garland is cut while its head or tail still stands here; put() would have freed it.
        cutGarland(cell);
        setFloor(cell, floor);
    }
    return put(setup);
}

/// No piece stands in a hole.
Tile* EditorLocation::put(const TileSetup& setup) {
    const std::vector<Cell> cells = cellsOf(setup.cell, setup.tileNum);
    // Clears each cell before the new tile exists. A larger piece that reaches out of these cells
    // goes whole, and takeOff() fills what it leaves outside.
    for (Cell cell : cells) takeOff(cell);
    Tile* tile = TileFactory::create(setup);
    for (Cell cell : cells) {
        free(tileMatrix.getValue(cell));  // a colour that fills up what was cut
        tileMatrix.setValue(cell, tile);
        // An empty place doesn't bring the floor back. resize() counts on that when it clears the
        // cells that leave.
        if (setup.tileNum != EMPTY_PLACE && !backMatrix.hasValue(cell)) setFloor(cell, Floor());
    }
    return tile;
}

void EditorLocation::setFloor(Cell cell, const std::optional<Floor>& floor) {
    free(backMatrix.getValue(cell));
    backMatrix.setValue(cell, floor ? make<BackTile>(cell, *floor).get() : nullptr);
}

void EditorLocation::takeOff(Cell cell) {
    Tile* tile = tileMatrix.getValue(cell);
    if (!tile) return;
    // Counted from the tile's own first cell, as the given one may be any that it covers, and
    // before the tile is freed.
    const std::vector<Cell> cells = cellsOf(tile->cell, tile->tileNum);
    free(tile);
    // All cells are emptied before the first is refilled, so none points to the freed tile while
    // replaceTile() runs. The given cell stays empty for the caller: a piece of 2 by 2 leaves
    // three to refill.
    for (Cell covered : cells) tileMatrix.setValue(covered, nullptr);
    for (Cell covered : cells)
        if (covered != cell) replaceTile(covered);
}

void EditorLocation::cutGarland(Cell cell) {
    Tile* tile = tileMatrix.getValue(cell);
    if (auto* head = dynamic_cast<GarlandHeadTile*>(tile)) garlands.removeGarlandHead(head);
    if (auto* tail = dynamic_cast<GarlandTailTile*>(tile)) garlands.removeGarlandTail(tail);
}

void EditorLocation::resize(int rows, int columns) {
    if (std::clamp(rows, MIN_SIDE, MAX_SIDE) != rows || std::clamp(columns, MIN_SIDE, MAX_SIDE) != columns)
        return;
    const std::vector<Cell> before = tileMatrix.cells();
    const auto isLeaving = [=](Cell cell) { return cell.i >= rows || cell.j >= columns; };
    // First an empty place goes into each leaving cell, which cuts garlands and takes pieces
    // across the new edge off whole. Only then are these places freed, before the matrices shrink.
    for (Cell cell : before)
        if (isLeaving(cell)) lay({.cell = cell, .tileNum = EMPTY_PLACE}, std::nullopt);
    for (Cell cell : before)
        if (isLeaving(cell)) free(tileMatrix.getValue(cell));
    // Runs over a copy, because the event leads to onRemoveGift(), which erases from gifts.
    for (const auto& gift : std::vector(gifts))
        if (std::ranges::any_of(gift->points(), isLeaving)) gift->removeEvent.dispatch();
    tileMatrix.resize(rows, columns);
    backMatrix.resize(rows, columns);
    for (Cell cell : tileMatrix.cells())
        if (!tileMatrix.hasValue(cell)) replaceTile(cell);
    alignLayers();
    keep();
}

// ---- gifts

void EditorLocation::addGift(Cell cell, int num, int rotateNum) {
    EditorGift* gift = gifts.emplace_back(make<EditorGift>(cell, num, rotateNum, layers->giftEditor.get()));
    listen(gift->removeEvent, on<&EditorLocation::onRemoveGift>(this));
    gift->touchEnable(false);
}

/// One that was turned out of the board goes on turning.
void EditorLocation::keepInside(EditorGift& gift) const {
    const auto isOutside = [this](Cell cell) { return !tileMatrix.contains(cell); };
    // Stops at the first turn that fits. If none does within the limit, the gift keeps the last
    // one tried.
    for (int turn = 0; turn < Gift::ROTATE_CLOCKWISE && std::ranges::any_of(gift.points(), isOutside); ++turn)
        gift.setRotateNum(gift.rotateNum() + 1);
}

void EditorLocation::onRemoveGift(Object* gift) {
    std::erase_if(gifts, [&](const auto& other) {
        if (other != gift) return false;
        free(other);
        return true;
    });
}

}  // namespace game
