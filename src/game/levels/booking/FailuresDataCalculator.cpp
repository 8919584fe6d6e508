/*
 * Tells the statistics, events, offers and logs about a lost level. A playable level is booked
 * first and then logged; a level of the editor is only logged, so it doesn't touch the player's
 * statistics.
 */
#include "game/levels/booking/FailuresDataCalculator.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/StatisticManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/board/GameLocation.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/levels/booking/AdaptiveSystemComplexManager.h"
#include "game/levels/booking/LevelReport.h"
#include "game/shop/offers/StarterPacksManager.h"

namespace game {

namespace {

void logLoss(int stars) {
    Value record = attemptRecord(stars, getGoalsExecution(true, true));
    record["fuuu"] = calculateFUUUFactor();
    record["loseNum"] = getLoseCount();
    // Moves that are left show that the level ended for another reason than running out of them.
    record["isBroken"] = loc()->moves->leftMoves() > 0;
    CloudLog::logFailure(record);

    // The analytics event takes a selection of the cloud record, so both report the same values.
    Value event =
        fieldsOf(record, {"goals", "isBroken", "shuffle", "levelVersion", "continues", "levelPack", "fuuu"});
    event["loses"] = getLoseCount();
    CommonLogger::logLevelFailed(event);
    AdaptiveSystemComplexManager::getInstance()->logProgress(false);
}

void bookLoss() {
    app()->starterPacksManager->registerFailLevelTrigger(loc()->statistics.isUserSpendResourcesDuringGame);
    CloudLog::logInitStep(FIRST_LEVEL_ENDED_STEP);
    // Events in the level hear of the loss in every mode; only the statistics below tell the modes
    // apart.
    askEvents(eventsInLevel(), &Event::onLoss);
    if (GameMode::isNormal())
        app()->statisticManager->onCommonLevelFail();
    else
        app()->statisticManager->onEventLevelFail();
}

}  // namespace

void FailuresDataCalculator::calculateAndWriteData(int starsOnBar) {
    if (appData()->arePlayableLevel) bookLoss();
    logLoss(starsOnBar);
}

}  // namespace game
