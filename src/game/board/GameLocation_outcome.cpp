#include "game/board/GameLocation.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/ShuffleController.h"

namespace game {

void GameLocation::onTurnEnded() {
    turn.isRemovingProcess = false;
    turnEndedEvent.dispatch();
    checkOnLevelFinishing();
    turnFinishedEvent.dispatch();
}

void GameLocation::checkOnLevelFinishing() {
    if (outcome.isDecided()) return;
    checkOnComplete();
    if (outcome.isCompleted) return;
    if (moves->leftMoves() <= 0)
        onPreDefeat();
    else
        hintManager->startUnVisibleHintTime();
}

// ---- winning

void GameLocation::checkOnComplete() {
    if (outcome.isCompleted || !(goals->allTasksFinished() || outcome.isCheatedCompleted)) return;
    outcome.isCompleted = true;
    moves->writeLeftMoves();
    hintManager->hideHints();
    preCompletedEvent.dispatch();
}

void GameLocation::complete() {
    if (std::exchange(_isWinTold, true)) return;
    outcome.isCompleted = true;
    completedEvent.dispatch();
}

// ---- losing

/// The last burst asks again. Nobody shall pay for moves on a board that can have none.
void GameLocation::onPreDefeat() {
    if (isBusy() || turn.burstCount > 0) return;
    hintManager->hideHints();
    if (!lesson && !hintManager->initHintPoints() && !shuffleController->couldShuffle())
        return onNoPossibleMoves();
    outcome.isPreDefeated = true;
    preDefeatedEvent.dispatch();
}

void GameLocation::defeat() {
    if (std::exchange(outcome.isDefeated, true)) return;
    hintManager->hideHints();
    defeatEvent.dispatch();
}

// ---- without a move

void GameLocation::shuffle() {
    if (shuffleController->isShufflingProcess()) return;
    hintManager->hideHints();
    ++statistics.shuffleCount;
    shuffleController->shuffle();
}

void GameLocation::onShufflingDone() {
    hintManager->startUnVisibleHintTime();
    shufflingDoneEvent.dispatch();
}

void GameLocation::onNoPossibleMoves() {
    outcome.noPossibleMoves = true;
    defeat();
}

}  // namespace game
