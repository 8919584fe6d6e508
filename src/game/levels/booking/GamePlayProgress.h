#pragma once
#include <functional>

#include "game/board/BoardState.h"

namespace game {

struct Goal;

/// How much a group of goals asks for, and how much of that is done, in a unit of its own.
using GoalGrabbed = HitCount;

constexpr GoalGrabbed operator+(GoalGrabbed one, GoalGrabbed other) {
    return {one.goal + other.goal, one.grabbed + other.grabbed};
}

// Of the running board.
/// What is collected beyond a goal doesn't count.
GoalGrabbed sumOfGoals(const std::function<bool(const Goal&)>& counts);
int snowOverGifts();

/// How far the running level has come, in seven measures for those who tune its difficulty; no rule reads
/// them. Make it before the first move: it remembers how much stood in the way then.
class GamePlayProgress {
public:
    GamePlayProgress();

    GoalGrabbed calculateSimpleElementsProgress() const;
    /// Hits on chests, firecrackers and snowmen.
    GoalGrabbed calculateObstacleGroupOneElementsProgress() const;
    /// Pieces in socks and baskets.
    GoalGrabbed calculateObjectsToFillElementsProgress() const;
    /// Snow and ice over gifts.
    GoalGrabbed calculateHidedPrizeElementsProgress() const;
    GoalGrabbed calculateCandleElementsProgress() const;
    /// Bubbles weigh more where generators are rare, and count less while those are locked.
    GoalGrabbed calculateBubbleGeneratorProgress() const;
    /// Rows that items have to fall.
    GoalGrabbed calculateDropDownProgress() const;

    GoalGrabbed total() const;

private:
    int _giftObstacleGoal, _candlesGoal, _dropDownGoal;
    int _coefficientZK;  // 0 without generators
};

}  // namespace game
