#include "game/board/turn/TileChanger.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/TileManager.h"

namespace game {

// ---- the selection

void TileChanger::onTouched(Tile* tile) {
    if (_first && _board.tileMatrix.getValue(_first->cell) != _first) nullFirstTile();
    if (!tile->isFree()) return nullFirstTile();
    if (!_first) return select(tile);
    // A bomb answers at once; any other piece waits for the release.
    if (isBomb(tile->tileNum) && tile != _first) return swapOrSelect(tile);
    if (tile != _first || !setOff(tile)) tile->lightOn();
}

void TileChanger::onSwiped(Tile* from, Tile* to) {
    from->lightOff();
    if (!from->isFree() || !to->isFree()) return nullFirstTile();
    if (!_first) return;
    select(from);
    swapOrSelect(to);
}

void TileChanger::onReleased(Tile* tile) {
    tile->lightOff();
    if (!_first || !tile->isFree()) return;
    if (tile != _first) {
        if (swap(_first, tile)) return;
        select(tile);
        tile->lightOff();
    } else if (!std::exchange(_firstTap, false)) {
        return nullFirstTile();
    }
    tile->showSelectedImage();
    _board.sounds->tileOnPlaceSound.playSound();
}

void TileChanger::swapOrSelect(Tile* tile) {
    if (swap(_first, tile))
        swipedEvent.dispatch();
    else
        select(tile);
}

void TileChanger::select(Tile* tile) {
    nullFirstTile();
    _first = tile;
    tile->lightOn();
}

void TileChanger::nullFirstTile() {
    if (!_first || _second) return;
    _first->lightOff();
    _first->hideSelectedImage();
    _first = nullptr;
    _firstTap = true;
}

bool TileChanger::isAllowed(std::initializer_list<Cell> cells) const {
    if (!_board.lesson || _board.lesson->movePoints.empty()) return true;
    return std::ranges::is_permutation(cells, _board.lesson->movePoints);
}

// ---- a second touch on a bomb

bool TileChanger::setOff(Tile* bomb) {
    if (!bomb || !isBomb(bomb->tileNum) || !bomb->isFree() || !isAllowed({bomb->cell})) return false;
    nullFirstTile();
    _board.addExplodedBomb(bomb->tileNum - TileBomb1 + 1, bomb->describe().howCreated);
    _board.turn.isRemovingProcess = true;
    if (_board.lesson) _board.lessonMoveEvent.dispatch();
    _board.hintManager->hideHints();
    _board.actionHandler->hit(bomb, {});
    _board.tileManager->spendMove();
    return true;
}

// ---- the swap

bool TileChanger::swap(Tile* first, Tile* second) {
    if (!first || !second || !first->isFree() || !second->isFree()) return false;
    if (!first->cell.isNextTo(second->cell) || !isAllowed({first->cell, second->cell})) return false;
    nullFirstTile();
    _first = first;
    _second = second;
    _board.turn.isChangingProcess = true;
    if (_board.lesson) _board.lessonMoveEvent.dispatch();
    _board.sounds->play(SwapS);
    cross(first, second, on<&TileChanger::onSwapped>(this));
    return true;
}

void TileChanger::cross(Tile* top, Tile* below, Callback<> then) {
    top->changeTo(below->pos, true);
    below->changeTo(top->pos, false);
    after(Tile::CHANGE_TIME, std::move(then), _board.gameJuggler);
}

void TileChanger::exchange() {
    const Cell left = _first->cell;
    _first->placeAt(_second->cell);
    _second->placeAt(left);
    for (Tile* tile : {_first.get(), _second.get()}) _board.tileMatrix.setValue(tile->cell, tile);
}

void TileChanger::onSwapped() {
    // A booster of the level's start may have taken one of them meanwhile.
    if (!stillStand()) return endSwap();
    exchange();
    if (_board.tileManager->onMove(true)) return endSwap();
    _board.sounds->play(BadMoveS);
    cross(_second, _first, on(this, [this] {
              if (stillStand()) exchange();
              endSwap();
          }));
}

bool TileChanger::stillStand() const {
    const auto stands = [&](const Tile* tile) {
        return _board.tileMatrix.getValue(tile->cell) == tile && !tile->isFalling;
    };
    return stands(_first) && stands(_second) && _first->cell.isNextTo(_second->cell);
}

void TileChanger::endSwap() {
    for (Tile* tile : {_first.get(), _second.get()})
        if (!tile->isFalling) tile->placeAt(tile->cell);
    _board.turn.isChangingProcess = false;
    _first = _second = nullptr;
}

}  // namespace game
