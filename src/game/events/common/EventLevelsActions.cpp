#include "game/events/common/EventLevelsActions.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/calendar/OwnLevels.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/play/dialogs/AllLevelsDoneDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"

namespace game {

void EventLevelsActions::showPreLevelDialog(int levelNum) {
    Screen* screen = app()->screenManager->currentScreen;
    if (!screen) return;
    screen->clearDialogsQueue();
    if (levelNum > Config::LEVEL_COUNT) {
        showDialog<AllLevelsDoneDialog>(screen);
    } else {
        appData()->levelNum = levelNum;
        showDialog<PreLevelDialog>(
            screen, PreLevelData{.levelNum = levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
    }
}

void EventLevelsActions::openBuildLocation() {
    if (const OwnLevels* build = OwnLevels::of(GameMode::BUILD_EVENT))
        return build->open(OwnLevels::ARRIVING);
    app()->goToMap();
}

}  // namespace game
