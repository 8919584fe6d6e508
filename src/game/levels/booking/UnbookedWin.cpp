#include "game/levels/booking/UnbookedWin.h"

#include "game/analytics/LogHelper.h"
#include "game/analytics/StatisticManager.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/calendar/Events.h"
#include "game/cloud/CloudManager.h"
#include "game/levels/CollectiblesManager.h"
#include "game/levels/booking/LevelReport.h"
#include "game/levels/booking/WinDataCalculator.h"

namespace game {

void UnbookedWin::note(int stars) {
    if (!data().arePlayableLevel) return;
    _unbookedWin = WonLevel{.levelNum = data().levelNum,
                            .mode = GameMode::GetMode(),
                            .stars = std::max(1, stars),  // the end phase would have brought one
                            .score = loc()->levelScore(),
                            .events = noteWinForEvents(isLevelNew()),
                            .hasCandy = loc()->setup.isCollectible};
    data().write();
}

void UnbookedWin::improve(int stars) {
    if (!_unbookedWin) return;
    _unbookedWin->score = loc()->levelScore();
    _unbookedWin->events = noteWinForEvents(isLevelNew());
    if (stars <= _unbookedWin->stars) return;
    _unbookedWin->stars = stars;
    data().write();
}

bool UnbookedWin::isAwaitedBy(std::string_view event) const {
    return _unbookedWin && _unbookedWin->events.find(event);
}

void UnbookedWin::redeem() {
    std::optional<WonLevel> win = std::exchange(_unbookedWin, {});
    if (!win) return;
    bookWinForEvents(win->events);  // while the level is new
    if (win->mode == GameMode::NORMAL)
        bookInCampaign(*win);
    else
        app()->statisticManager->onEventLevelWon();
    data().levelsLoseData->saveLevelLose(win->levelNum, win->mode, true);
    data().write();
    app()->cloudManager->sync();
}

void UnbookedWin::bookInCampaign(const WonLevel& win) {
    WinDataCalculator::keepBest(win.levelNum, win.stars, win.score);
    if (win.levelNum > data().maxDoneLevel()) app()->logHelper->normalLevelWon(win.levelNum);
    app()->statisticManager->onCommonLevelWon();
    data().setMaxDoneLevel(std::min(std::max(data().maxDoneLevel(), win.levelNum), Config::LEVEL_COUNT));
    if (win.hasCandy) CollectiblesManager::takeCandy(win.levelNum);
}

}  // namespace game
