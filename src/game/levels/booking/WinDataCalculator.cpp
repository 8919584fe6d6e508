#include "game/levels/booking/WinDataCalculator.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/analytics/StatisticManager.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/calendar/EventFacts.h"
#include "game/calendar/Events.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/levels/booking/AdaptiveSystemComplexManager.h"
#include "game/levels/booking/LevelReport.h"
#include "game/levels/booking/UnbookedWin.h"
#include "game/shop/offers/StarterPacksManager.h"

namespace game {

/// Events must have what it brings while the level is still new, and the logs hear when it no longer is. The
/// save is made when this entry of the game ends, so a step that fails is reported and the others go on: else
/// half a win would be saved.
void WinDataCalculator::calculateAndWriteData(int starsOnBar) {
    if (!loc()) throw Error("Location == null ???");
    if (std::exchange(_isBooked, true)) return;
    const auto step = [](const auto& work) { guarded(work); };
    _levelScore = loc()->levelScore();
    _starsCount = starsOnBar;
    if (!appData()->arePlayableLevel) return cloudLog();
    step([] {
        app()->starterPacksManager->registerWinLevelTrigger(loc()->statistics.isUserSpendResourcesDuringGame);
    });
    step([] { CloudLog::logInitStep(FIRST_LEVEL_ENDED_STEP); });
    step([] { bookWinForEvents(noteWinForEvents(isLevelNew())); });
    step([this] { calculateStarsMaxDoneAndScores(); });
    step([] { app()->cloudManager->sync(); });
    step([this] { cloudLog(); });
    appData()->levelsLoseData->saveLevelLose(appData()->levelNum, GameMode::GetMode(), true);
    UnbookedWin::getInstance()->forget();
    appData()->write();
}

void WinDataCalculator::keepBest(int levelNum, int stars, int score) {
    constexpr int MOST_STARS = 3;
    const auto raise = [levelNum](std::vector<int>& best, int reached) {
        if (levelNum >= 1 && levelNum <= std::ssize(best))
            best[levelNum - 1] = std::max(best[levelNum - 1], reached);
    };
    raise(appData()->scores, score);
    raise(appData()->stars, std::min(stars, MOST_STARS));
}

void WinDataCalculator::calculateStarsMaxDoneAndScores() const {
    if (!GameMode::isNormal()) return app()->statisticManager->onEventLevelWon();
    AppData* data = appData();
    keepBest(data->levelNum, _starsCount, _levelScore);
    if (data->isNewLevel()) {
        data->setMaxDoneLevel(std::min(data->levelNum, Config::LEVEL_COUNT));
        app()->logHelper->normalLevelWon(data->levelNum);
    }
    app()->statisticManager->onCommonLevelWon();
}

void WinDataCalculator::cloudLog() const {
    Value record = attemptRecord(_starsCount, getGoalsExecution(false));
    record["loses"] = getLoseCount();
    record["movesLeft"] = loc()->moves->leftMovesAfterWinMove;
    record["bonusBank"] = EventFacts::get().passPoints();
    CloudLog::logVictory(record);

    const LevelStatistics& used = loc()->statistics;
    Value event = fieldsOf(record, {"goals", "bonusBank", "shuffle", "movesLeft", "levelVersion", "continues",
                                    "loses", "levelPack"});
    event["boosters_used"] = used.bomb1Used + used.bomb2Used + used.bomb3Used + used.mittenUsed;
    event["score"] = _levelScore;
    CommonLogger::logLevelUp(event, _starsCount);
    AdaptiveSystemComplexManager::getInstance()->logProgress(true);
}

}  // namespace game
