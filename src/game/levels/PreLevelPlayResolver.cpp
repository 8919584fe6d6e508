#include "game/levels/PreLevelPlayResolver.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/board/GameLocation.h"
#include "game/events/build/BuildLevelScreen.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/expedition/ExpeditionLevelScreen.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/levels/CollectiblesManager.h"
#include "game/levels/LevelDataProvider.h"
#include "game/map/LevelPack.h"
#include "game/menu/FTUEManager.h"

namespace game {

namespace {

void leaveEditorsLevels() {
    appData()->editingLevelData = nullptr;
    appData()->arePlayableLevel = true;
}

}  // namespace

void tellThatLevelIsNotLoaded(int levelNum, const LevelAnswer& answer) {
    showDialog<InfoDialog>(app(), getText("level_not_loaded"));
    Context::current().report(
        Error(join("PreLevel get LevelData error: ", answer.error.message, ", level ", levelNum)));
}

template <typename LevelsScreen, typename... Arguments>
void PreLevelPlayResolver::openCurrentLevel(Arguments... arguments) {
    const int levelNum = app()->logHelper->lastPlayedLevel = appData()->levelNum;
    const auto open = [=, onNotLoaded = _onNotLoaded](const LevelAnswer& answer) {
        if (!answer.level) {
            onNotLoaded();
            tellThatLevelIsNotLoaded(levelNum, answer);
        } else if (levelNum == appData()->levelNum) {
            app()->changeScreen(make<LevelsScreen>(arguments...));
        }
    };
    app()->levelDataProvider->loadLevelDataByPreLevel(levelNum, on(app(), open));
}

void PreLevelPlayResolver::resolveAction(const PreLevelData& data) {
    switch (data.dialogParent) {
        case PreLevelData::COMPLETE:
            return fromComplete(data);
        case PreLevelData::COLLECTIBLES:
            return fromCollectibles(data);
        case PreLevelData::LEVEL_PACK:
        case PreLevelData::NO_CANDIES_DIALOG:
            return fromLevelPack(data);
        case PreLevelData::TRAVEL_EVENT_MAP:
            return fromTravelEventMap(data);
        case PreLevelData::BUILD_EVENT_MAP:
            return fromBuildEventMap(data);
        case PreLevelData::EXPEDITION_EVENT_MAP:
            return fromExpeditionEventMap(data);
    }
}

void PreLevelPlayResolver::fromComplete(const PreLevelData& data) {
    const int levelNum = ++appData()->levelNum;
    if (!appData()->arePlayableLevel) appData()->levelID = app()->levelDataProvider->getEditorLevelIdByNum();
    FTUEManager::getInstance()->saveUncompletedPreLevelData(data);
    openCurrentLevel<LevelScreen>(CollectiblesManager::isHaveCollectibleOnLevel(levelNum));
}

void PreLevelPlayResolver::fromCollectibles(const PreLevelData& data) {
    leaveEditorsLevels();
    openCurrentLevel<LevelScreen>(CollectiblesManager::isHaveCollectibleOnLevel(data.levelNum));
}

void PreLevelPlayResolver::fromLevelPack(const PreLevelData& data) {
    leaveEditorsLevels();
    appData()->levelNum = data.levelNum;
    FTUEManager::getInstance()->saveUncompletedPreLevelData(data);
    openCurrentLevel<LevelScreen>(CollectiblesManager::isHaveCollectibleOnLevel(data.levelNum),
                                  data.fromXmasToy);
}

void PreLevelPlayResolver::fromTravelEventMap(const PreLevelData& data) {
    leaveEditorsLevels();
    appData()->levelNum = data.levelNum;
    if (LocationsPackData* place = app()->travelEventManager->getCurrentEventActiveLocation())
        place->reserveOneLive();
    openCurrentLevel<LevelScreen>();
}

void PreLevelPlayResolver::fromBuildEventMap(const PreLevelData& data) {
    leaveEditorsLevels();
    appData()->levelNum = data.levelNum;
    BuildEventManager* event = app()->eventsManager->buildEvent;
    if (!event) throw Error("build manager  == null");
    event->launchLevel();
    event->reserveLive();
    openCurrentLevel<BuildLevelScreen>();
}

void PreLevelPlayResolver::fromExpeditionEventMap(const PreLevelData& data) {
    ExpeditionManager* event = app()->eventsManager->expedition;
    if (!event) throw Error("expeditionManager  == null");
    leaveEditorsLevels();
    appData()->levelNum = data.levelNum;
    event->progressManager->launchLevel();
    event->reserveLive();
    openCurrentLevel<ExpeditionLevelScreen>();
}

void PreLevelCancelPlayResolver::resolveAction(const PreLevelData& data) {
    if (data.dialogParent != PreLevelData::COMPLETE || !GameMode::isNormal()) return;
    app()->changeScreen(make<LevelPack>(LevelPackInitData{
        .fromLevelNum = appData()->levelNum, .fromColLvl = loc() && loc()->setup.isPlayFromXmasToy}));
}

}  // namespace game
