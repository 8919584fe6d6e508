#include "game/events/streak/StreakInLevel.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/GameMode.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/bombs/RandomBombCreator.h"
#include "game/events/common/EventPauseExitDialog.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/StreakPromise.h"
#include "game/events/streak/views/StreakEffect.h"
#include "game/levels/booking/LevelModes.h"
#include "game/levels/booking/LevelReport.h"
#include "game/levels/lessons/TipFactory.h"

namespace game {

void StreakInLevel::placeStartBoosters(Callback<> done) {
    const StreakPromise* promise = StreakPromise::getInstance();
    if (!promise->levelStartedWithBoosters() || !LevelModes::isOfCampaign(getLevelMode())) return done();
    loc()->statistics.isStreakOnTheLevel = true;
    loc()->statistics.streakBoostersCount = promise->levelStartedBoostersCount();
    _done = std::move(done);
    listen(loc()->turnFinishedEvent, on<&StreakInLevel::tryToPlace>(this));
    listen(loc()->shufflingDoneEvent, on<&StreakInLevel::tryToPlace>(this));
    tryToPlace();
}

void StreakInLevel::tryToPlace() {
    if (!_done || loc()->outcome.isDecided() || loc()->isBusy()) return;
    if (RandomBombCreator::freePlacesForTheBoosters() < loc()->statistics.streakBoostersCount) return;
    StreakEventManager* streak = StreakEventManager::getInstance();
    CommonLogger::parseAndLogStreakBoosters(streak->currentStreakBoosters());
    streak->parkVictories();
    const double delay = TipFactory::isTipInTheLevel(GameMode::campaignLevel()) ? 0.1 : 1;
    own(make<StreakEffect>(delay, std::exchange(_done, {})));
}

Ref<PauseExitDialog> StreakInLevel::createExitDialog() {
    return StreakEventManager::getInstance()->isAtStake() ? make<EventPauseExitDialog>() : nullptr;
}

}  // namespace game
