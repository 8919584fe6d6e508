#include "game/board/turn/HintManager.h"

#include "game/app/AppData.h"
#include "game/board/GameLocation.h"
#include "game/board/effects/HintFrame.h"
#include "game/board/turn/PossibleMoves.h"
#include "game/board/turn/ShuffleController.h"

namespace game {

void HintManager::build() {
    if (_board.setup.hasShow) listen(appData()->hintsAreChanged, on<&HintManager::onSettingChanged>(this));
}

void HintManager::startUnVisibleHintTime() {
    const std::optional<LessonStep>& lesson = _board.lesson;
    if (_isRunning || _board.outcome.isCompleted || _board.outcome.isDefeated) return;
    if ((lesson && lesson->disableHint) || _board.shuffleController->isShufflingProcess()) return;
    // In the middle of a turn there is nothing to say yet: its end asks again.
    if (_board.isBusy() || _board.turn.isChangingProcess) return;
    if (!initHintPoints()) return _board.shuffle();
    _isRunning = true;
    if (!_board.setup.hasShow) return;
    const double delay = !lesson              ? appData()->hintTime
                         : lesson->delay <= 0 ? 0.1
                                              : std::min(lesson->delay, 1.0);
    if (delay >= 0) _timer = after(delay, on<&HintManager::showHint>(this));
}

void HintManager::hideHints() {
    if (!std::exchange(_isRunning, false)) return;
    _timer = free(_timer);
    for (const auto& tile : std::exchange(_hinted, {})) tile->stopHintEffect();
    for (const auto& frame : std::exchange(_frames, {})) free(frame);
}

void HintManager::onSettingChanged() {
    hideHints();
    if (!_board.outcome.isDecided()) startUnVisibleHintTime();
}

bool HintManager::initHintPoints() const {
    return (_board.lesson && !_board.lesson->movePoints.empty()) || hasPossibleMove(_board.tileMatrix);
}

std::vector<Cell> HintManager::chooseHint() const {
    if (_board.lesson && !_board.lesson->movePoints.empty()) return _board.lesson->movePoints;
    const std::vector<PossibleMove> moves = findPossibleMoves(_board.tileMatrix);
    if (moves.empty()) return findBombMove(_board.tileMatrix);
    const PossibleMove move = _board.showChance.oneOf(moves);
    return {move.from, move.to};
}

void HintManager::showHint() {
    // A swap that is under way may still be taken back.
    if (_board.turn.isChangingProcess) {
        _timer = after(Tile::CHANGE_TIME, on<&HintManager::showHint>(this));
        return;
    }
    const std::vector<Cell> cells = chooseHint();
    for (Cell cell : cells)
        if (Tile* tile = _board.tileMatrix.getValue(cell)) _hinted.emplace_back(tile)->startHintEffect();
    showFrames(cells);
}

/// The frames of a pair are open towards each other.
void HintManager::showFrames(const std::vector<Cell>& cells) {
    using enum Direction;
    for (const Cell cell : cells) {
        Direction openSide = ALL;
        for (const Direction side : {UP, RIGHT, DOWN, LEFT})
            if (std::ranges::count(cells, cell.towards(side)) > 0) openSide = side;
        _frames.emplace_back(make<HintFrame>(cell, openSide));
    }
}

}  // namespace game
