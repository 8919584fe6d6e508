/*
 * Carries a wish to play from the choice of a level to its screen. resolveAction first settles the
 * choice in appData, then asks LevelDataProvider to load it, and the answer leads to start or to a
 * notice. The load may answer late, so the choice is checked again before anything starts.
 */
#include "game/levels/PreLevelPlayResolver.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/calendar/OwnLevels.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/screens/Screen.h"
#include "game/levels/FTUEManager.h"
#include "game/levels/LevelDataProvider.h"

namespace game {

namespace {

// The number goes up first, because the editor's id is looked up by the number in appData.
void chooseNextLevel() {
    ++appData()->levelNum;
    if (!appData()->arePlayableLevel) appData()->levelID = app()->levelDataProvider->getEditorLevelIdByNum();
}

// Leftover editing data has to go, or getMoveByNum would still give its moves for the chosen
// level.
void chooseLevel(int levelNum) {
    appData()->editingLevelData = nullptr;
    appData()->arePlayableLevel = true;
    appData()->levelNum = levelNum;
}

}  // namespace

void tellThatLevelIsNotLoaded(int levelNum, const LevelAnswer& answer) {
    showDialog<InfoDialog>(app(), getText("level_not_loaded"));
    Context::current().report(
        Error(join("PreLevel get LevelData error: ", answer.error.message, ", level ", levelNum)));
}

void PreLevelPlayResolver::resolveAction(const PreLevelData& data) {
    if (data.dialogParent == PreLevelData::COMPLETE)
        chooseNextLevel();
    else if (data.dialogParent != PreLevelData::AGAIN)
        chooseLevel(data.levelNum);
    if (GameMode::isNormal() && appData()->arePlayableLevel && data.dialogParent != PreLevelData::AGAIN)
        FTUEManager::getInstance()->saveUncompletedPreLevelData(data);

    const int levelNum = app()->logHelper->lastPlayedLevel = appData()->levelNum;
    const GameMode::Mode mode = GameMode::GetMode();
    // Holds a reference to the resolver until the answer comes, as callers often make it just for
    // this call.
    const Ref<PreLevelPlayResolver> self = this;
    app()->levelDataProvider->loadLevelDataByPreLevel(
        levelNum, on(app(), [=](const LevelAnswer& answer) {
            if (!answer.level) {
                self->_onNotStarted();
                tellThatLevelIsNotLoaded(levelNum, answer);
            } else if (levelNum == appData()->levelNum && mode == GameMode::GetMode()) {
                self->start(data);
            }
        }));
}

/// Only now a life is taken: not for a level that doesn't open.
void PreLevelPlayResolver::start(const PreLevelData& data) const {
    if (app()->gate) return;  // another screen is on its way
    const OwnLevels* own = OwnLevels::of();
    // No screen means that the level was refused, so the player stays and the caller is told.
    if (const Ref<Screen> screen = own ? own->start(appData()->levelNum) : startCampaignLevel(data))
        app()->changeScreen(screen);
    else
        _onNotStarted();
}

void PreLevelCancelPlayResolver::resolveAction(const PreLevelData& data) {
    if (data.dialogParent != PreLevelData::COMPLETE || !GameMode::isNormal()) return;
    // Without a board, fromColLvl is simply false.
    app()->goToMap(
        {.fromLevelNum = appData()->levelNum, .fromColLvl = loc() && loc()->setup.isPlayFromXmasToy});
}

}  // namespace game
