/*
 * Edits garlands by their reels: it hands out indices, keeps one selection, and passes growing and
 * cutting on to the reel, which owns the order of its rope.
 */
#include "game/board/obstacles/large/GarlandController.h"

#include "game/board/Grid.h"

namespace game {

void GarlandController::onLevelCreated() {
    for (Tile* tile : _tiles.tiles())
        if (auto* head = dynamic_cast<GarlandHeadTile*>(tile)) head->findRope(_tiles);
}

GarlandHeadTile* GarlandController::getGarlandByIndex(int index) const {
    for (Tile* tile : _tiles.tiles())
        if (auto* head = dynamic_cast<GarlandHeadTile*>(tile); head && head->garlandIndex == index)
            return head;
    return nullptr;
}

void GarlandController::addGarlandHead(GarlandHeadTile* head) {
    // Its own index is cleared first, or the search could find this very reel and skip a number
    // that is free. With reels 0 and 2 on the board, the new one gets 1.
    head->garlandIndex = -1;
    int index = 0;
    while (getGarlandByIndex(index)) ++index;
    head->garlandIndex = index;
    selectGarland(head);
}

void GarlandController::removeGarlandHead(GarlandHeadTile* head) {
    if (!head->rope().empty()) cut(head, head->rope().front());
    if (head == _selected) unselectGarland();
}

void GarlandController::removeGarlandTail(GarlandTailTile* tail) {
    if (tail->garlandHead()) cut(tail->garlandHead(), tail);
}

void GarlandController::cut(GarlandHeadTile* head, const GarlandTailTile* first) {
    // removeTailFrom has shortened the rope before the first cell is replaced.
    for (Cell cell : head->removeTailFrom(first)) _replaceTile(cell);
}

void GarlandController::selectGarland(GarlandHeadTile* head) {
    if (_selected) _selected->setSelected(false);
    _selected = head;
    if (head) head->setSelected(true);
}

bool GarlandController::isCanAddTail(const Tile* tile) const {
    const bool isGarlandTile = tile->tileNum == TileGarlandHead || tile->tileNum == TileGarlandTail;
    // With no rope yet the last tile is the reel itself, so the first length must lie beside it.
    return _selected && !isGarlandTile && tile->cell.isNextTo(_selected->getLastTile()->cell);
}

void GarlandController::createGarlandTail(GarlandTailTile* tail) {
    if (_selected) _selected->addTailTile(tail);
}

}  // namespace game
