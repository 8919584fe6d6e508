#include "game/board/GameLocation.h"

namespace game {

// Not built yet: flights, numbers, boosters, the end phase and the continue's effect.

void GameLocation::collect(int colorNum, Point, double) {
    goals->addCountToElementTask(TileFactory::traitsOf(colorNum).goal, Goals::BOTH);
}

void GameLocation::showScore(int, Cell) {}

bool GameLocation::putBomb(Cell, int) { return false; }

bool GameLocation::strikeWithMitten(Cell) { return false; }

void GameLocation::startEndPhase() { complete(); }

void GameLocation::onAllBombsExplode() {}

void GameLocation::continueLevel(std::array<int, 3>, Node*) {
    outcome.isPreDefeated = false;
    ++outcome.continuesUsed;
    moves->onPredefeat();
    moves->add(Moves::PER_CONTINUE);
    checkOnLevelFinishing();
}

}  // namespace game
