#include "game/board/turn/ShuffleController.h"

#include "game/board/GameLocation.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/MatchManager.h"
#include "game/board/turn/ShuffleView.h"
#include "game/board/turn/TileChanger.h"

namespace game {

void ShuffleController::shuffle() {
    _isShuffling = true;
    _board.tileChanger->nullFirstTile();
    if (_board.setup.hasShow) _overlay = make<ShuffleView>();
    after(ShuffleView::SHOW_TIME, on<&ShuffleController::hideTiles>(this));
}

std::vector<Tile*> ShuffleController::mixedTiles() const {
    std::vector<Tile*> tiles = _board.tileMatrix.tiles();
    std::erase_if(tiles, [](const Tile* tile) { return !isColorOrCup(tile->tileNum) || !tile->isFree(); });
    return tiles;
}

double ShuffleController::waveTime() const {
    return REPLACE_SPEED * (_board.tileMatrix.rowCount() + _board.tileMatrix.colCount());
}

/// The last piece is gone just when they change places.
void ShuffleController::hideTiles() {
    for (Tile* tile : mixedTiles()) tile->vanish(REPLACE_SPEED * (tile->cell.i + tile->cell.j + 2));
    after(waveTime(), on<&ShuffleController::rearrange>(this));
}

void ShuffleController::rearrange() {
    if (!findArrangement() && !_board.outcome.isCompleted) {  // who has won meanwhile needs no move
        finish();
        return _board.onNoPossibleMoves();
    }
    for (Tile* tile : mixedTiles()) tile->reappear(HIDE_TIME * (tile->cell.i + tile->cell.j));
    after(waveTime(), on<&ShuffleController::hideOverlay>(this));
}

bool ShuffleController::findArrangement() {
    for (int tries = 0; tries < MOST_TRIES; ++tries) {
        arrangeAtRandom();
        if (MatchManager(_board).searchMatch3().empty() && _board.hintManager->initHintPoints()) return true;
    }
    return false;
}

bool ShuffleController::couldShuffle() {
    std::vector<std::pair<Tile*, Cell>> places;
    for (Tile* tile : mixedTiles()) places.emplace_back(tile, tile->cell);
    const bool isFound = findArrangement();
    for (const auto& [tile, cell] : places) {
        tile->placeAt(cell);
        _board.tileMatrix.setValue(cell, tile);
    }
    return isFound;
}

void ShuffleController::arrangeAtRandom() {
    std::vector<Tile*> left = mixedTiles();
    std::vector<Cell> cells;
    for (const Tile* tile : left) cells.push_back(tile->cell);
    for (Cell cell : cells) {
        const auto drawn = left.begin() + std::lround(_board.chance.real() * (std::ssize(left) - 1.0));
        (*drawn)->placeAt(cell);
        _board.tileMatrix.setValue(cell, *drawn);
        left.erase(drawn);
    }
}

void ShuffleController::hideOverlay() {
    if (_overlay) _overlay->hide();
    after(ShuffleView::HIDE_TIME, [this] {
        finish();
        _board.onShufflingDone();
    });
}

void ShuffleController::finish() {
    _isShuffling = false;
    _overlay = free(_overlay);
}

}  // namespace game
