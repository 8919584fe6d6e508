#include "game/play/LevelScreen.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/Engine.h"
#include "game/board/GameLocation.h"
#include "game/board/RunningBoard.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/competition/PreCompleteBadgesDialog.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/SeasonPassResourceManager.h"
#include "game/events/seasonPass/SeasonPassResourcesConfig.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/events/storySale/StorySaleResourcesConfig.h"
#include "game/events/storySale/StorySaleResourcesManager.h"
#include "game/events/travel/TravelEventLevelDialogs.h"
#include "game/events/travel/TravelEventResourcesConfig.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/LevelDataProvider.h"
#include "game/menu/FTUEManager.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "game/play/dialogs/PreCompleteDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/profile/AvatarsManager.h"
#include "game/profile/AvatarsResources.h"
#include "game/shop/DiamondsShopDialog.h"
#include "game/shop/offers/StarterPackDialogController.h"
#include "game/shop/offers/StarterPackTrigger.h"
#include "game/shop/offers/StarterPacksManager.h"

namespace game {

namespace {

/// Nothing unless the level is one of the journey's.
LocationsPackData* travelLocation() {
    if (!GameMode::isTravelEvent()) return nullptr;
    return app()->travelEventManager->getCurrentEventActiveLocation();
}

}  // namespace

CompetitionManager* LevelScreen::competition() { return app()->eventsManager->competitions; }

// ---- what it loads

std::vector<ResourceLoadLibrary> LevelScreen::getResourcesLibraryForDownload() {
    std::vector resources{ResourceMapper::createCommonLibrary(), createResourceForBack(),
                          ResourceMapper::createBigBoosterLibrary()};
    if (GameMode::isTravelEvent()) resources.push_back(TravelEventResourcesConfig::createResourceForUI());
    if (competition() && competition()->isAssetsReadyToLoaded) addCompetitionResources(resources);
    if (app()->avatarsManager->isResourceReadyToLoad) addAvatarsResources(resources);
    addSeasonPassResources(resources);
    const StorySaleEventManager* sale = app()->storySaleEventManager;
    if (sale->IsEventReady && StorySaleResourcesManager::getInstance()->isBundlesLoaded)
        resources.push_back(StorySaleResourcesConfig::createUIResource(sale->CurrentEvent.name));
    return resources;
}

void LevelScreen::addAvatarsResources(std::vector<ResourceLoadLibrary>& resources) {
    resources.push_back(AvatarsResources::createResources());
}

void LevelScreen::addCompetitionResources(std::vector<ResourceLoadLibrary>& resources) {
    competition()->resourcesConfig.isShortConfig = false;
    resources.push_back(competition()->resourcesConfig.getUIResourcesLibrary());
}

void LevelScreen::addSeasonPassResources(std::vector<ResourceLoadLibrary>& resources) {
    const auto* pass = SeasonPassFeatureManager::getInstance();
    if (SeasonPassResourceManager::getInstance()->isBundlesLoaded && pass->IsEventReady)
        resources.push_back(SeasonPassResourcesConfig::createUIResource(pass->featureConfig.typeId));
}

// ---- while it is played

void LevelScreen::add() {
    Screen::add();
    CommonLoad::assignCommonAtlas();
    SeasonPassResourceManager::getInstance()->registerFont();
    createBackGround();
    createSnow();
    startGameLocation();
    playMusic();
    CommonLogger::logLevelStart();
}

void LevelScreen::playMusic() {
    const LocationsPackData* place = travelLocation();
    const bool hasOwnMusic = place && (place->locationName == "GRH" || place->locationName == "GRH_2");
    app()->mus->playLoop(hasOwnMusic ? GrinchGamePlayS : GamePlayS);
}

void LevelScreen::startGameLocation() {
    _location = GameLocation::createInstance({.level = app()->levelDataProvider->getLevelData(),
                                              .seed = static_cast<uint64_t>(MathUtils::random() * 0x1p53),
                                              .isCollectible = _isCollectible,
                                              .isPlayFromXmasToy = _isPlayFromXmasToy});
    listen(_location->preCompletedEvent, [this] { own(make<PreCompleteDialog>()); });
    _location->completedEvent.addListener(on<&LevelScreen::onCompleted>(this));
    _location->preDefeatedEvent.addListener(on<&LevelScreen::onPreDefeat>(this));
    _location->defeatEvent.addListener(on<&LevelScreen::onDefeat>(this));
    _location->pauseAskedEvent.addListener(on<&LevelScreen::onPaused>(this));
}

void LevelScreen::step() {
    if (engine()) engine()->step();
    Screen::step();
}

/// The board goes first: its last acts may still draw.
void LevelScreen::destroy() {
    if (_location) {
        GameLocation::destroyInstance();
        _location = nullptr;
    }
    if (const auto score = std::exchange(_competitionScore, nullptr)) score->destroy();
    SeasonPassResourceManager::getInstance()->unregisterFont();
    CommonLoad::releaseCommonAtlas();
    Screen::destroy();
}

// ---- how it ends

void LevelScreen::onCompleted() {
    // When the badges have gone, the board says it again.
    if (_location->needShowPreCompleteBadgesDialog()) {
        showDialog<PreCompleteBadgesDialog>(this);
        return;
    }
    keepNextLevel();
    if (_isAddedCompleteDialog || _competitionScore) return;
    _location->engine->stop();
    if (!showCompetitionScore()) showCompleteDialog();
}

void LevelScreen::keepNextLevel() {
    if (appData()->maxDoneLevel() < GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL)
        FTUEManager::getInstance()->saveUncompletedPreLevelData(
            PreLevelData{.levelNum = appData()->levelNum + 1, .dialogParent = PreLevelData::COMPLETE});
}

bool LevelScreen::showCompetitionScore() {
    const CompetitionManager* race = competition();
    if (!race || !race->isAvailableAndConfigReady || !_location->competitionCollectedItemModel) return false;
    _competitionScore = race->competitionFactoryComponents->createScoreDialogView();
    if (!_competitionScore) return false;
    appLayers()->dialog->addChild(_competitionScore->content());
    _competitionScore->onDestroyed().addListener(on<&LevelScreen::onScoreShown>(this));
    return true;
}

/// Unless it has ended with the screen.
void LevelScreen::onScoreShown() {
    if (std::exchange(_competitionScore, nullptr)) showCompleteDialog();
}

void LevelScreen::showCompleteDialog() {
    rewardSpending();
    if (GameMode::isTravelEvent())
        showDialog<TravelEventCompleteDialog>(this);
    else
        showDialog<CompleteDialog>(this);
    _isAddedCompleteDialog = true;
}

/// Who has paid for a level shall not be told that it was played badly.
void LevelScreen::rewardSpending() {
    if (_location->outcome.continuesUsed > 0) _location->outcome.isStarsOverride = true;
}

void LevelScreen::onPreDefeat() { showDialog<PreDefeatDialog>(this); }

void LevelScreen::onDefeat() {
    if (GameMode::isTravelEvent()) {
        if (LocationsPackData* place = travelLocation()) place->loseLevel();
        showDialog<TravelEventDefeatDialog>(this);
        return;
    }
    showDialog<DefeatDialog>(this);
    showAvailableStarterPack();
}

void LevelScreen::showAvailableStarterPack() {
    const Value pack = app()->starterPacksManager->getCurrentCanBeShownStarterPack();
    if (pack.isNone() || pack["isAnnounceShowedEver"].flag()) return;
    if (std::ranges::count(StarterPackTrigger::failWithSpendingResourceTriggers, pack["triggerID"].text()))
        return;
    StarterPackDialogController::tryToShowDialog(true);
}

void LevelScreen::onPaused() {
    if (isHaveActiveDialogs()) return;
    showDialog<PauseExitDialog>(this)->addConfirmCallback(tied([this] {
        removeDialogByClass<PauseExitDialog>();
        _location->defeat();
    }));
}

}  // namespace game
