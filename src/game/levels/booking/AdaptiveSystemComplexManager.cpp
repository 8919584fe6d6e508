/*
 * Samples how far a level's goals have come at certain moves and sends one row when the level
 * ends. refreshEventData takes the percents from the remote config, initLevelCheckPoints turns
 * them into moves for the new board, tryToLogProgress fills the matching slot, and logProgress
 * sends the slots with data of the attempt and purchases. The order matters: a board must be set
 * up before its turns are logged, and it must still exist when the row is built.
 */
#include "game/levels/booking/AdaptiveSystemComplexManager.h"

#include <cmath>
#include <limits>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/board/GameLocation.h"
#include "game/cloud/server/ParseDB.h"
#include "game/levels/booking/LevelReport.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"

namespace game {

namespace {

struct AdaptiveSystemConfig {
    // Doubles as the mark of a missing level: the default survives when the config names none, and
    // refreshEventData then stays off.
    static constexpr int NEVER = std::numeric_limits<int>::max();

    bool enabled = false;
    int availableFromLevel = NEVER;  // it only has to be there
    std::vector<int> checkPoints;

    static constexpr auto fields =
        record<&AdaptiveSystemConfig::enabled, &AdaptiveSystemConfig::availableFromLevel,
               &AdaptiveSystemConfig::checkPoints>();
};

Value rowOfAttempt(bool isVictory) {
    const Value attempt = attemptRecord(0, {});
    Value row =
        fieldsOf(attempt, {"levelNum", "levelMode", "mitten", "bomb1", "bomb2", "bomb3", "continues"});
    row["victory"] = isVictory;
    row["movesLeft"] = isVictory ? loc()->moves->leftMovesAfterWinMove : 0;
    row["loses"] = getLoseCount();
    row["shuffleAmount"] = attempt["shuffle"];
    // A booster counts as used whether it was a single one or an unlimited one.
    for (const int booster : {1, 2, 3})
        row[join("preLevelBoost", booster)] = attempt[join("preLevelBoost", booster)].flag() ||
                                              attempt[join("unlimitedPreLevelBoost", booster)].flag();
    return row;
}

void addPurchases(Value& row) {
    row["isPaid"] = appData()->wasAnyPurchase;
    row["total_revenue"] = appData()->totalRevenue;
    row["time_since_last_purchase"] = SuccessPurchaseResolver::getTimeSinceLastPurchaseMin();
    row["iaps_count"] = appData()->iapsCounter;
}

}  // namespace

void AdaptiveSystemComplexManager::refreshEventData() {
    if (_isOn) return;
    const Value& external = RemoteConfigSlots::instance().adaptiveSystemConfig;
    const auto config = fromValue<AdaptiveSystemConfig>(external);
    _isOn = config.enabled && config.availableFromLevel != AdaptiveSystemConfig::NEVER &&
            ConfigValidator::isConfigFitsByVersion(external);
    if (!_isOn) return;
    _checkPoints = config.checkPoints;
    // Cuts a longer list to three, which keeps the index into _totalProgress in range; a shorter
    // one stays as it is.
    _checkPoints.resize(std::min(_checkPoints.size(), POINTS));
}

// For 50 percent of 25 moves, move 12 is at 48 and move 13 at 52, both 2 away; the strict
// comparison keeps 12. For 100 percent the result is 24. The count of moves must be above 0, as it
// is divided by.
int AdaptiveSystemComplexManager::moveAtPercent(int percent, int moves) {
    const auto distance = [=](int move) { return std::abs(std::round(100.0 * move / moves) - percent); };
    int nearest = 0;
    for (int move = 1; move < moves; ++move)
        if (distance(move) < distance(nearest)) nearest = move;
    return nearest;
}

void AdaptiveSystemComplexManager::initLevelCheckPoints() {
    // Built anew for each board, because its constructor measures what there is to clear at the
    // start.
    _playerProgress.emplace();
    _totalProgress = {};
    _moveCheckPoints.clear();
    if (const int moves = loc()->moves->leftMoves(); moves > 0)
        for (const int percent : _checkPoints) _moveCheckPoints.push_back(moveAtPercent(percent, moves));
}

void AdaptiveSystemComplexManager::tryToLogProgress(int moveNum) {
    // A match also proves that _playerProgress is set, since moves are listed only after it was
    // made.
    const auto checkPoint = std::ranges::find(_moveCheckPoints, moveNum);
    if (checkPoint == _moveCheckPoints.end() || !GameMode::isNormal() || !loc()) return;
    const auto [goal, grabbed] = _playerProgress->total();
    // Multiplied before dividing, or whole numbers would give 0: 7 of 30 becomes 23. The slot has
    // the same index as the percent it came from.
    _totalProgress[checkPoint - _moveCheckPoints.begin()] = goal == 0 ? 0 : 100 * grabbed / goal;
}

void AdaptiveSystemComplexManager::logProgress(bool isVictory) const {
    if (!IsEventReady() || !GameMode::isNormal()) return;
    Value row = rowOfAttempt(isVictory);
    addPurchases(row);
    // All three slots are sent, with 0 for those that were not reached.
    for (size_t point = 0; point < POINTS; ++point)
        row[join("total_progress_", point)] = _totalProgress[point];
    app()->parseDB->saveAdaptiveSystem(row);
}

}  // namespace game
