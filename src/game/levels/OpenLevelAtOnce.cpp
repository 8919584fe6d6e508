/*
 * Shortcuts that write progress straight into appData and then open levels through
 * PreLevelPlayResolver, so loading and starting go the usual way. None of them asks
 * canOpenLevelAtOnce itself; that is left to the caller.
 */
#include "game/levels/OpenLevelAtOnce.h"

#include "game/analytics/StatisticManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/calendar/OwnLevels.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/PreLevelPlayResolver.h"

namespace game {

bool canOpenLevelAtOnce() {
    const Application* game = global<Application>();
    return game && game->wasLoadedToResponsiveState && !game->gate;
}

void openLevelAtOnce(int levelNum) {
    appData()->needShowStory = false;
    appData()->setMaxDoneLevel(levelNum - 1);
    appData()->levelNum = levelNum;
    CommonLoad::whenUIIsLoaded(on(app(), [levelNum] {
        make<PreLevelPlayResolver>()->resolveAction(
            {.levelNum = levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
    }));
}

void openLevelAtOnce(LevelData level) {
    constexpr int PLAIN_LEVEL = 28;
    if (level.num == 0) level.num = PLAIN_LEVEL;
    app()->levelDataProvider->standIn(level);
    openLevelAtOnce(level.num);
}

void recreateScreen() {
    constexpr bool WITH_GATE = false;
    const ScreenManager* screens = app()->screenManager;
    // The board is asked first, since an event's level has one too. AGAIN keeps the chosen level,
    // so no number is passed.
    if (loc())
        make<PreLevelPlayResolver>()->resolveAction({.dialogParent = PreLevelData::AGAIN});
    else if (const OwnLevels* own = OwnLevels::of())
        own->open(OwnLevels::ARRIVING);
    else if (screens->isOn(ScreenNames::LEVEL_PACK))
        app()->goToMap({}, WITH_GATE);
    else if (screens->isOn(ScreenNames::MAIN_MENU))
        app()->changeScreen(screens->createMainMenu(), WITH_GATE);
}

void winLevels(const WonLevels& won) {
    constexpr int LEAST_SCORE = 10, BEST_SCORE = 3000;
    const int last = std::min(won.last, Config::LEVEL_COUNT);
    // Levels count from 1 and the arrays from 0: levels 3 to 5 fill indexes 2 to 4. The first must
    // be at least 1. Stars never drop, while scores are overwritten.
    for (int index = won.first - 1; index < last; ++index) {
        appData()->stars[index] = std::max(appData()->stars[index], won.stars);
        if (won.haveScores) appData()->scores[index] = MathUtils::getRandomInt(LEAST_SCORE, BEST_SCORE);
    }
    for (int win = 0; win < won.winsToday; ++win) app()->statisticManager->onCommonLevelWon();
    appData()->setMaxDoneLevel(last);
    appData()->write();
}

}  // namespace game
