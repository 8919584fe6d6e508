#include "game/map/dialogs/LevelTutorialDialogHandler.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/levels/FTUEManager.h"
#include "game/map/LevelPack.h"
#include "game/map/dialogs/LevelTutorialDialog.h"

namespace game {

bool LevelTutorialDialogHandler::handle() {
    constexpr int LEVEL = 8;
    if (appData()->maxDoneLevel() + 1 != LEVEL || appData()->levelTutorialShowed ||
        !FTUEManager::getInstance()->abTestAvailable())
        return BaseDialogHandler::handle();

    showDialog<LevelTutorialDialog>(this, LEVEL);
    LevelPack::current()->clearDialogsQueue();
    appData()->levelTutorialShowed = true;
    appData()->write();
    AppsFlyerLogger::logEvent("tutorial",
                              Value::record({{"step_number", 9}, {"step_name", "pre_level_tutorial"}}));
    return true;
}

}  // namespace game
