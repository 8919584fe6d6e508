/*
 * Turns all the goals of a board into one pair, the amount wanted and the amount done. Gift
 * covers, candles and drop-down items are measured when the object is made and again on each
 * query, and the difference is what was done. Other goals come from the goal list and from the
 * board's hit counters. It therefore has to be made on a fresh board, and total() reads whichever
 * board is current.
 */
#include "game/levels/booking/GamePlayProgress.h"

#include "game/board/GameLocation.h"
#include "game/board/obstacles/CandleTile.h"
#include "game/board/obstacles/Gifts.h"
#include "game/board/pieces/BackTile.h"

namespace game {

namespace {

int sumOverGifts(int (Gift::*count)() const) {
    int sum = 0;
    for (const Gift* gift : loc()->gifts->all()) sum += (gift->*count)();
    return sum;
}

int coverOfGifts() { return snowOverGifts() + sumOverGifts(&Gift::getIceCountOverGift); }

int candleWeight() {
    int weight = 0;
    // An empty cell does no harm here: a dynamic_cast of null gives null.
    for (const Tile* tile : loc()->tileMatrix.tiles())
        if (const auto* candle = dynamic_cast<const CandleTile*>(tile)) weight += candle->getCandleProgress();
    return weight;
}

/// An item that is yet to come has the whole board before it.
int dropDownDistance() {
    const Spawner &first = loc()->spawners.dropDown, &second = loc()->spawners.dropDown2;
    const int rows = loc()->tileMatrix.rowCount();
    // With 9 rows, an item still to come adds 9, and one on the board at row index 6 adds 9 - 7 =
    // 2. On the bottom row it adds 0.
    int distance = rows * (first.leftAdditionCount + second.leftAdditionCount);
    const std::vector<Tile*> items = loc()->tileMatrix.getDropDownOnStage();
    // Items on the board add their distance only when their number agrees with the spawners'
    // counts.
    if (std::ssize(items) == first.onStageCount + second.onStageCount)
        for (const Tile* item : items) distance += rows - (item->cell.i + 1);
    return distance;
}

/// From 1 to 3: the more generators have a free piece on them, the higher.
int getRGCoefficient() {
    const std::vector<BackTile*> generators = loc()->backMatrix.getBubbleGeneratorTiles();
    const double freeOnes =
        static_cast<double>(std::ranges::count_if(generators, [](const BackTile* generator) {
            const Tile* tile = loc()->tileMatrix.getValue(generator->cell);
            return tile && tile->lockNum() == 0;
        }));
    const double share = freeOnes / static_cast<double>(generators.size());
    // Of 8 generators, 1 free one is a share of 0.125 and gives 1, 2 give 0.25 and so 2, and 3
    // give 0.375 and so 3.
    return share < 0.15 ? 1 : share < 0.3 ? 2 : 3;
}

}  // namespace

// What was grabbed is capped at each goal, so 23 of 20 counts as 20 and a surplus can't make up
// for another goal.
GoalGrabbed sumOfGoals(const std::function<bool(const Goal&)>& counts) {
    GoalGrabbed sum;
    for (const Goal& goal : loc()->goals->all())
        if (counts(goal))
            sum = sum + GoalGrabbed{goal.goalCount, std::min(goal.goalCount, goal.grabbedDataCount)};
    return sum;
}

int snowOverGifts() { return sumOverGifts(&Gift::getGiftCountIndex); }

GamePlayProgress::GamePlayProgress()
    : _giftObstacleGoal(coverOfGifts()),
      _candlesGoal(candleWeight()),
      _dropDownGoal(dropDownDistance()),
      _coefficientZK(loc()->backMatrix.getBubbleGeneratorZKCoefficient()) {}

GoalGrabbed GamePlayProgress::calculateSimpleElementsProgress() const {
    // Bubbles pass by their colour only while the coefficient is 0, the very case in which
    // calculateBubbleGeneratorProgress returns nothing.
    return sumOfGoals([this](const Goal& goal) {
        return goal.isElement || goal.colorNum == TileApplePie ||
               (goal.colorNum == TileBubble && _coefficientZK == 0);
    });
}

GoalGrabbed GamePlayProgress::calculateObstacleGroupOneElementsProgress() const {
    return loc()->hits.bag + loc()->hits.firecracker + loc()->hits.snowman;
}

GoalGrabbed GamePlayProgress::calculateObjectsToFillElementsProgress() const {
    return loc()->hits.sock + loc()->hits.basket;
}

GoalGrabbed GamePlayProgress::calculateHidedPrizeElementsProgress() const {
    // A cover of 12 at the start and 5 now makes 7 of 12.
    return {_giftObstacleGoal, _giftObstacleGoal - coverOfGifts()};
}

GoalGrabbed GamePlayProgress::calculateCandleElementsProgress() const {
    return {_candlesGoal, _candlesGoal - candleWeight()};
}

GoalGrabbed GamePlayProgress::calculateBubbleGeneratorProgress() const {
    if (_coefficientZK == 0) return {};
    const GoalGrabbed bubbles = sumOfGoals([](const Goal& goal) { return goal.colorNum == TileBubble; });
    // With a coefficient of 2, 10 of 20 bubbles count as 10 of 40 while few generators are free,
    // and as 20 of 40 when more are. The minimum keeps the done part from passing the wanted one.
    return {bubbles.goal * _coefficientZK, bubbles.grabbed * std::min(getRGCoefficient(), _coefficientZK)};
}

GoalGrabbed GamePlayProgress::calculateDropDownProgress() const {
    return {_dropDownGoal, _dropDownGoal - dropDownDistance()};
}

// Raw amounts are added, so bigger goals weigh more: 10 of 20 pieces and 2 of 5 covers make 12 of
// 25.
GoalGrabbed GamePlayProgress::total() const {
    return calculateSimpleElementsProgress() + calculateObstacleGroupOneElementsProgress() +
           calculateObjectsToFillElementsProgress() + calculateHidedPrizeElementsProgress() +
           calculateCandleElementsProgress() + calculateBubbleGeneratorProgress() +
           calculateDropDownProgress();
}

}  // namespace game
