#include "game/play/hud/Stars.h"

#include <algorithm>

#include "game/board/GameLocation.h"

namespace game {

Stars::Stars(const LevelData& level, int totalGoal) : thresholds(level.percents) {
    for (int& threshold : thresholds)
        threshold = std::max(1, level.starsScoreLevel ? threshold : totalGoal * threshold / 100);
}

Stars::Stars(const GameLocation& board) : Stars(board.levelData, board.goals->getTotalElementsInTasks()) {
    progress = board.levelData.starsScoreLevel ? board.levelScore() : board.goals->totalGrabbedCount();
    if (board.outcome.isStarsOverride) progress = std::ranges::max(thresholds);
}

Stars Stars::withMovesLeft(const GameLocation& board) {
    Stars stars(board);
    const int made = std::max(1, board.moves->moveNum);
    stars.progress = static_cast<int>(int64_t{stars.progress} * (made + board.moves->leftMoves()) / made);
    return stars;
}

int Stars::count() const {
    return static_cast<int>(
        std::ranges::count_if(thresholds, [&](int needed) { return progress >= needed; }));
}

double Stars::partOf(int value) const {
    return std::min(1.0, static_cast<double>(value) / thresholds.back());
}

}  // namespace game
