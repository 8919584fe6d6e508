#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/actions/bombs/BombAction.h"
#include "game/board/actions/ending/ContinueEffect.h"
#include "game/board/actions/ending/EndPhase.h"
#include "game/board/effects/MovieEffect.h"
#include "game/board/effects/flights/FlyingTile.h"
#include "game/board/names/common.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/TileChanger.h"
#include "game/board/turn/TileManager.h"

namespace game {

void GameLocation::collect(int colorNum, Point from, double delay) {
    GoalFlight::collect<FlyingTile>(TileFactory::traitsOf(colorNum).goal, from, colorNum, delay);
}

// ---- boosters

bool GameLocation::putBomb(Cell cell, int bombNum) {
    Tile* tile = tileMatrix.getValue(cell);
    if (!takesTouches() || !tile || !isColorOrCup(tile->tileNum) || tile->lockNum() > 0) return false;
    beginBooster();
    turnIntoBomb(tile, bombNum, BombOrigin::BOOSTER);
    sounds->play(PutBonusS);
    tileManager->checkOnStartFalling();
    return true;
}

bool GameLocation::strikeWithMitten(Cell cell) {
    constexpr double SWING_TIME = 0.5;
    const Tile* tile = tileMatrix.getValue(cell);
    if (!takesTouches() || !tile || !tile->canTakeMitten()) return false;
    beginBooster();
    turn.isHammerProcess = true;
    show<MovieEffect>(common::new_mitten_activation, centerOf(cell), layers->score);
    after(SWING_TIME, [this, cell] { onMittenStruck(cell); });
    return true;
}

void GameLocation::onMittenStruck(Cell cell) {
    sounds->play(MittenS);
    if (Tile* tile = tileMatrix.getValue(cell)) actionHandler->hit(tile, {MatchType::BY_MITTEN});
    turn.isHammerProcess = false;
    tileManager->checkOnStartFalling();
}

/// A booster is no move: obstacles that act after each move sleep on.
void GameLocation::beginBooster() {
    turn.doneMoveCountWhenSetBombOrUsedMitten = moves->doneMoveCount();
    tileChanger->nullFirstTile();
    hintManager->hideHints();
}

// ---- after the last goal, and after the last move

void GameLocation::startEndPhase() {
    if (outcome.forceBombExplode) return;
    endPhaseEvent.dispatch();
    make<EndPhase>();
}

void GameLocation::continueLevel(std::array<int, 3> extraBombs, Node* icon) {
    ++outcome.continuesUsed;
    moves->onPredefeat();
    turn.doneMoveCountWhenSetBombOrUsedMitten = -1;  // moves are counted anew
    make<ContinueEffect>(extraBombs, icon);
}

Point GameLocation::movesCounterPlace() const {
    const Node* counter = panels ? panels->movesCounter() : nullptr;
    if (!counter) return {154, 154};
    const Rectangle area = counter->bounds(nullptr);
    return {area.x + area.width / 2, area.y + area.height / 2};
}

}  // namespace game
