#include "game/board/turn/TileManager.h"

#include "game/app/GamePlayConfig.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/Gifts.h"
#include "game/board/turn/FallManager.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/MatchManager.h"
#include "game/board/turn/TileChanger.h"
#include "game/board/turn/TileGenerator.h"

namespace game {

namespace {

void forEachCellOf(const Tile& tile, const auto& visit) {
    for (int i = 0; i < tile.traits.rows; ++i)
        for (int j = 0; j < tile.traits.columns; ++j) visit(tile.cell + Cell{i, j});
}

}  // namespace

void TileManager::build() {
    _generator = own(TileGeneratorResolver::getTileGenerator());
    _fallManager = own(make<FallManager>(&_board));
}

void TileManager::init() {
    listen(_board.actionHandler->allActionsEnded, on<&TileManager::onAllActionsEnded>(this));
    _board.listen(_board.actionHandler->afterTurnActionsEnded, on<&GameLocation::onTurnEnded>(&_board));
    checkOnGifts();
    checkOnStartFalling();
}

// ---- pieces come and go

Tile* TileManager::createTile(const TileSetup& setup) {
    Tile* tile = TileFactory::create(setup);
    forEachCellOf(*tile, [&](Cell cell) { _board.tileMatrix.setValue(cell, tile); });
    return tile;
}

/// Only off the cells that are still its own.
void TileManager::takeOff(Tile* tile) {
    forEachCellOf(*tile, [&](Cell cell) {
        if (_board.tileMatrix.getValue(cell) == tile) _board.tileMatrix.setValue(cell, nullptr);
    });
    if (_board.race) _board.race->onPieceLeft(tile);
}

Tile* TileManager::forceChangeTile(Tile* tile, int colorNum, BombOrigin origin) {
    manuallyRemoveTile(tile);
    return createTile({.cell = tile->cell, .tileNum = colorNum, .howCreated = origin});
}

bool TileManager::removeTile(Tile* tile, const Removal& removal) {
    if (!tile || tile->isRemoving) return false;
    if (tile->lockNum() > 0) {
        tile->breakLock();
        return false;
    }
    takeOff(tile);
    BackTile* back = _board.backMatrix.getValue(tile->cell);
    if (back && removal.shouldMatchBack && (isColorOrCup(tile->tileNum) || isBomb(tile->tileNum)))
        back->makeMatch();
    tile->startRemoving(removal.isInTasks, removal.withTileEffect);
    return true;
}

void TileManager::manuallyRemoveTile(Tile* tile) {
    takeOff(tile);
    tile->isRemoving = true;
    free(tile);
}

void TileManager::checkOnGifts() { _board.gifts->check(); }

// ---- the refill

int TileManager::getRandomTileColor() { return _generator->getTileColor(); }

Tile* TileManager::createTileForFalling(int column) {
    const Cell cell{0, column};
    auto& [bubble, cookies, dropDown, dropDown2] = _board.spawners;
    if (bubble.hasRoom() && bubble.index > bubble.value) {
        spawn(bubble);
        return createTile({.cell = cell, .tileNum = getRandomTileColor(), .hasBubble = true});
    }
    for (const auto& [spawner, kind] : {std::pair{&cookies, TileSecondCookiesId},
                                        {&dropDown, TileDropDown1},
                                        {&dropDown2, TileDropDown2}}) {
        if (!spawner->hasRoom() || spawner->index < spawner->value) continue;
        spawn(*spawner);
        return createTile({.cell = cell, .tileNum = kind});
    }
    for (Spawner* spawner : {&bubble, &cookies, &dropDown, &dropDown2}) ++spawner->index;
    return createTile({.cell = cell, .tileNum = nextFallingColor()});
}

void TileManager::spawn(Spawner& spawner) {
    --spawner.leftAdditionCount;
    ++spawner.onStageCount;
    spawner.index = 0;
    spawner.value = _board.chance.between(spawner.data.minMoves, spawner.data.maxMoves);
}

int TileManager::nextFallingColor() {
    const std::vector<int>& scripted = _board.setup.fallingColors;
    const int color = _usedFallingColors < scripted.size() ? scripted[_usedFallingColors++] : 0;
    return color > 0 ? color : getRandomTileColor();
}

// ---- the turn

/// The move is spent last: the actions still need to know which cells were swapped.
bool TileManager::onMove(bool manually) {
    std::vector<MatchData> matches = MatchManager(_board).searchMatch3(manually);
    if (matches.empty()) return false;
    _board.turn.wasRemovedMinionByMitten = false;
    _board.turn.isRemovingProcess = true;
    _board.hintManager->hideHints();
    _board.actionHandler->handleMatches(std::move(matches), {.manually = manually});
    if (manually) spendMove();
    return true;
}

void TileManager::spendMove() {
    _board.moves->onMove();
    if (_board.outcome.isCompleted) _board.moves->writeLeftMoves();  // this very move has won at once
    moveEvent.dispatch();
}

/// While actions run it waits on: those after a turn aren't followed by gravity.
void TileManager::checkOnStartFalling() {
    _board.turn.isFallingProcess = true;
    free(_startOfFalling);
    _startOfFalling = every(TileAction::FINISH_DELAY, on<&TileManager::onAllActionsEnded>(this));
}

void TileManager::onAllActionsEnded() {
    if (!_board.actionHandler->actions().empty()) return;
    _startOfFalling = free(_startOfFalling);
    _board.turn.isRemovingProcess = false;
    ++_board.turn.actIndex;
    for (Tile* tile : _board.tileMatrix.tiles()) tile->onWaveEnded();
    _fallManager->startFalling();
}

void TileManager::checkOnAllTilesAreRightPlaces() {
    if (_fallManager->isFalling() || _startOfFalling || !_board.actionHandler->actions().empty()) return;
    TurnState& turn = _board.turn;
    turn.isFallingProcess = false;
    if (_board.race) _board.race->onBoardSettled();
    if (onMove(false)) {
        ++turn.matchCountForOnTurn;
        return;
    }
    if (std::exchange(turn.matchCountForOnTurn, 0) >= GamePlayConfig::MATCH_COUNT_FOR_HOHO_SOUND &&
        !_board.outcome.isCompleted)
        _board.sounds->play(TipSanta1S);
    _board.actionHandler->startActionsAfterTurn();
}

}  // namespace game
