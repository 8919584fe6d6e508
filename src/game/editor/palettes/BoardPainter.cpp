/*
 * Turns a touch on the board into a change of the level. A touch first goes to what stands there
 * (counted pieces, firecrackers, garlands), and only if none of these takes it does the tool in
 * force lay a new piece. For that the old cell is described, the tool is checked against it, and
 * the new piece and floor are worked out from both before the board is changed. Gifts go their own
 * way, since they cover pieces instead of replacing them, and their touches arrive by their own
 * event.
 */
#include "game/editor/palettes/BoardPainter.h"

#include "game/board/building/LevelLayout.h"
#include "game/board/obstacles/large/ContainerTile.h"
#include "game/board/obstacles/large/FirecrackerTile.h"
#include "game/board/obstacles/large/SnowmanPlace.h"
#include "game/editor/goals/GoalSwitches.h"

namespace game {

void BoardPainter::build() {
    _touches = own(make<EditorTouchManager>(_board));
    listen(_touches->newSelectedTileEvent, [this](Object*, Tile* tile) { use(tile); });
    listen(_tools->changed, on<&BoardPainter::onToolChanged>(this));
    // The board may hold gifts already, and they need their listeners before the first change of
    // tool.
    refreshGifts();
}

void BoardPainter::onToolChanged() {
    refreshGifts();
    const bool holdsGarland =
        _tools->holdsOther(OtherTool::GARLAND_HEAD) || _tools->holdsOther(OtherTool::GARLAND_TAIL);
    // A selected garland matters only to the two garland tools, so any other choice lets go of it.
    if (!holdsGarland) _board->garlands.unselectGarland();
}

void BoardPainter::use(Tile* tile) {
    if (editPiece(tile) || editGarland(tile)) return;
    if (const Tool* tool = _tools->inForce()) apply(*tool, tile->describe());
}

// ---- what stands there already

bool BoardPainter::editPiece(Tile* tile) {
    auto* counted = dynamic_cast<CountedTile*>(tile);
    const auto* place = dynamic_cast<const SnowmanPlace*>(tile);
    const bool holdsContainer =
        _tools->holdsOther(OtherTool::SOCK) || _tools->holdsOther(OtherTool::BIG_SOCK) ||
        _tools->holdsOther(OtherTool::TALL_SOCK) || _tools->holdsOther(OtherTool::BASKET);
    // A place with its snowman answers to the snowman tool alone, other counted pieces to any of
    // the four container tools. An empty snowman place falls through, so that the tool lays one
    // with its starting count of 3.
    if (counted && (place ? place->hasSnowman() && _tools->holdsOther(OtherTool::SNOWMAN) : holdsContainer)) {
        counted->onTileTouched(_counted);
        return true;
    }
    auto* firecracker = dynamic_cast<FirecrackerTile*>(tile);
    // This needs no tool in force: the pressed key is enough.
    if (!firecracker || !_touches->isPressedAlt()) return false;
    firecracker->tileNumUp();
    return true;
}

bool BoardPainter::editGarland(Tile* tile) {
    auto* head = dynamic_cast<GarlandHeadTile*>(tile);
    if (_tools->holdsOther(OtherTool::GARLAND_HEAD)) {
        if (head) head->changeColor();
        // True also for a tail, though nothing happens to it: the touch is used up, so no head
        // replaces the tail.
        return head || tile->tileNum == TileGarlandTail;
    }
    // Where a tail can be added the answer is false, which lets apply lay it. Elsewhere the touch
    // ends here, and on a head it selects that garland.
    if (!_tools->holdsOther(OtherTool::GARLAND_TAIL) || _board->garlands.isCanAddTail(tile)) return false;
    if (head) _board->garlands.changeSelection(head);
    return true;
}

// ---- what takes its place

void BoardPainter::apply(const Tool& tool, const TileSetup& was) {
    if (tool.palette == Palette::GIFT) return addGift(was.cell, tool.num);
    if (!fits(tool, was)) return;
    const TileSetup setup = pieceOf(tool, was);
    // Comes after fits, so a refused touch switches no goal on.
    setGoals(tool, was);
    // The old floor is read while the arguments are made, before lay changes the cell.
    Tile* tile = _board->lay(setup, floorOf(tool, was));
    if (auto* head = dynamic_cast<GarlandHeadTile*>(tile)) _board->garlands.addGarlandHead(head);
    if (auto* tail = dynamic_cast<GarlandTailTile*>(tile)) _board->garlands.createGarlandTail(tail);
}

bool BoardPainter::fits(const Tool& tool, const TileSetup& was) const {
    if (tool.palette == Palette::LOCK) return isColorOrCup(was.tileNum) || was.tileNum == Tool::EMPTY;
    // Locks have left by now, so KEPT here means the bubble tool.
    if (tool.piece == Tool::KEPT) return canWearBubble(was.tileNum) && was.tileNum != TileApplePie;
    const std::vector<Cell> cells = EditorLocation::cellsOf(was.cell, tool.piece);
    if (cells.size() == 1) return true;
    const auto isTaken = [&](Cell cell) {
        const Tile* tile = _board->tileMatrix.getValue(cell);
        // A pie is refused only if the touched cell itself shows a pie; its other cells aren't
        // looked at.
        if (tool.piece == TileApplePie) return cell == was.cell && tile->tileNum == TileApplePie;
        return dynamic_cast<const ContainerTile*>(tile) != nullptr;
    };
    // The last cell is checked first, so the others are looked up only if it lies on the board.
    return _board->tileMatrix.contains(cells.back()) && std::ranges::none_of(cells, isTaken);
}

TileSetup BoardPainter::pieceOf(const Tool& tool, const TileSetup& was) const {
    const bool isLock = tool.palette == Palette::LOCK, isEmpty = was.tileNum == Tool::EMPTY;
    TileSetup setup{.cell = was.cell,
                    .tileNum = tool.piece,
                    .sockCount = tool.piece == Tool::KEPT ? was.sockCount : tool.count};
    // Lock 2 on an empty cell becomes a TileBaseHat with lockNum 2, for a lock needs a piece to
    // lie on.
    if (tool.piece == Tool::KEPT) setup.tileNum = isLock && isEmpty ? TileBaseHat : was.tileNum;
    const bool isKeptColor = was.tileNum >= TileBaseHat && was.tileNum <= TileBaseBall;
    if (tool.piece == Tool::KEPT_COLOR) setup.tileNum = isKeptColor ? was.tileNum : Tool::RANDOM_COLOR;
    // Must follow the line above, which may itself ask for a random colour.
    if (setup.tileNum == Tool::RANDOM_COLOR) setup.tileNum = _board->randomColor();

    setup.lockNum = isLock ? tool.num : tool.keeps & Tool::KEEPS_LOCK ? was.lockNum : 0;
    // Of the tools that don't keep the bubble, only the bubble tool puts one on; a lock takes it
    // away.
    setup.hasBubble = tool.keeps & Tool::KEEPS_BUBBLE ? was.hasBubble : tool.piece == Tool::KEPT && !isLock;
    setup.isFixedTile = tool.palette == Palette::FIXED || (tool.keeps & Tool::KEEPS_MARK && was.isFixedTile);
    if (tool.piece == TileGarlandHead) setup.colorNum = GarlandHeadTile::ANY_COLOR;
    return setup;
}

/// A lock on an empty cell makes its floor plain, as every piece does to a hole.
std::optional<Floor> BoardPainter::floorOf(const Tool& tool, const TileSetup& was) const {
    // No floor at all, unlike Floor(), which is a plain one.
    if (tool.makesHole()) return {};
    if (tool.floor) return tool.floor;
    const BackTile* back = _board->backMatrix.getValue(was.cell);
    const bool isNew = !back || (tool.palette == Palette::LOCK && was.tileNum == Tool::EMPTY);
    return isNew ? Floor() : Floor(*back);
}

void BoardPainter::setGoals(const Tool& tool, const TileSetup& was) {
    // Goals are only switched on here: covering the last obstacle of a kind leaves its goal as it
    // is.
    if (tool.palette == Palette::BACK && was.lockNum > 0) *goalSwitch(_level, TileLockIceTask) = true;
    if (tool.goal) *goalSwitch(_level, tool.goal) = true;
}

// ---- gifts

/// Each lies under pieces, and beside the others.
void BoardPainter::addGift(Cell cell, int num) {
    // Number 0 removes gifts, which onGiftTouched does; on bare pieces it has no effect.
    if (num == 0) return;
    const GiftShape& shape = GiftFactory::shapeOf(num);
    // The whole shape is checked before anything is added, so one bad cell leaves the board
    // unchanged.
    for (int i = 0; i < shape.rows; ++i)
        for (int j = 0; j < shape.columns; ++j) {
            const Cell covered = cell + Cell{i, j};
            const Tile* tile = _board->tileMatrix.getValue(covered);
            if (!tile || tile->tileNum == Tool::EMPTY) return;
            for (const EditorGift* gift : _board->gifts)
                if (std::ranges::count(gift->points(), covered)) return;
        }
    _board->addGift(cell, num, Gift::ROTATE_NONE);
    // The new gift needs its listener and its touch state too.
    refreshGifts();
}

/// They lie above the pieces, so they take touches only while their palette is in use.
void BoardPainter::refreshGifts() {
    for (EditorGift* gift : _board->gifts) {
        gift->touchEnable(_tools->holds(Palette::GIFT));
        if (!_tools->holds(Palette::GIFT)) gift->hideButtons();
        listen(gift->touchEvent, on<&BoardPainter::onGiftTouched>(this));
    }
}

void BoardPainter::onGiftTouched(Object* touched) {
    using enum EditorGift::Tool;
    auto* gift = static_cast<EditorGift*>(touched);
    for (EditorGift* other : _board->gifts)
        if (other != gift) other->hideButtons();
    // A tool is surely in force, since gifts take touches only while their palette is held. The
    // pressed key comes first, so even the removing tool then turns the gift.
    gift->use(_touches->isPressedAlt() ? TURN : _tools->inForce()->num == 0 ? REMOVE : SELECT);
}

}  // namespace game
