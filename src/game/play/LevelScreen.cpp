#include "game/play/LevelScreen.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/experiments/AdaptiveSystemComplexManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/Engine.h"
#include "game/board/GameLocation.h"
#include "game/board/turn/TileChanger.h"
#include "game/cloud/CloudManager.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/seasonPass/SeasonPassResourceManager.h"
#include "game/events/travel/TravelEventLevelDialogs.h"
#include "game/events/travel/TravelEventResourcesConfig.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/EditingLevelCreator.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/booking/LevelStart.h"
#include "game/levels/booking/UnbookedWin.h"
#include "game/menu/FTUEManager.h"
#include "game/names/Sounds.h"
#include "game/play/boosters/BoosterBar.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PreCompleteDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/Lift.h"
#include "game/play/hud/StarProgress.h"
#include "game/play/hud/Stars.h"
#include "game/play/hud/TaskPanel.h"
#include "game/play/pause/PauseController.h"
#include "game/play/start/LevelOpening.h"
#include "game/play/tips/TipManager.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/avatars/AvatarsResources.h"
#include "game/shop/offers/StarterPackDialogController.h"

namespace game {

namespace {

constexpr int BOARD_STEP = 3, FIRST_SWIPE_STEP = 4;  // of a new player's way, in the logs

/// Nothing unless the level is one of the journey's.
LocationsPackData* travelLocation() {
    if (!GameMode::isTravelEvent()) return nullptr;
    return app()->travelEventManager->getCurrentEventActiveLocation();
}

void logFirstSwipe() {
    if (appData()->levelNum == 1 && !GameMode::isTravelEvent() && loc()->moves->moveNum == 0)
        CloudManager::logInitStep(FIRST_SWIPE_STEP);
}

void logProgress() { AdaptiveSystemComplexManager::getInstance()->tryToLogProgress(loc()->moves->moveNum); }

}  // namespace

LevelScreen* LevelScreen::current() {
    return dynamic_cast<LevelScreen*>(app()->screenManager->currentScreen.get());
}

CompetitionManager* LevelScreen::competition() { return app()->eventsManager->competitions; }

// ---- what it loads

std::vector<ResourceLoadLibrary> LevelScreen::getResourcesLibraryForDownload() {
    std::vector resources{ResourceMapper::createCommonLibrary(), createResourceForBack(),
                          ResourceMapper::createBigBoosterLibrary()};
    if (app()->avatarsManager->isResourceReadyToLoad())
        resources.push_back(AvatarsResources::createResources());
    if (GameMode::isTravelEvent()) resources.push_back(TravelEventResourcesConfig::createResourceForUI());
    return resources;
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
    const int lessonLevel = GameMode::isNormal() ? appData()->levelNum : 0;
    const BoardSetup setup{
        .level = app()->levelDataProvider->getLevelData(),
        .seed = static_cast<uint64_t>(MathUtils::random() * 0x1p53),
        .fallingColors = TipFactory::getTipDataByLevelNum(lessonLevel),
        .isCollectible = _isCollectible,
        .isPlayFromXmasToy = _isPlayFromXmasToy,
        .isCardEvent = GameMode::isCardEvent(),
        .countsForRace = competition() && competition()->isAvailableForCompetition(appData()->levelNum)};
    EditingLevelData* playTest = appData()->editingLevelData;
    _location =
        playTest ? EditingLevelCreator::create(*playTest, setup) : GameLocation::createInstance(setup);
    bookLevelStart();
    CloudManager::logInitStep(BOARD_STEP);
    listen(_location->pauseAskedEvent, on<&LevelScreen::onPauseAsked>(this));
    listen(_location->tileChanger->swipedEvent, logFirstSwipe);
    listen(_location->turnFinishedEvent, logProgress);

    _events = createEvents();
    _gameMenu = createGameMenu();
    _boosters = make<BoosterBar>(_gameMenu);
    _tips = make<TipManager>(areLessonsShown() ? TipFactory::scriptOf(lessonLevel) : nullptr,
                             _gameMenu->taskPanel, _boosters);
    _opening = make<LevelOpening>(_tips, _boosters->use(), _events);

    // After all of those, which put their things away first.
    listen(_location->preCompletedEvent, on<&LevelScreen::onGoalsMet>(this));
    listenOnce(_location->completedEvent, on<&LevelScreen::onCompleted>(this));
    listen(_location->preDefeatedEvent, on<&LevelScreen::onPreDefeat>(this));
    listen(_location->defeatEvent, on<&LevelScreen::onDefeat>(this));
}

Ref<GameMenu> LevelScreen::createGameMenu() { return make<GameMenu>(); }

/// Of the developers' own levels, only those of the accounts whose levels are the game's have them.
bool LevelScreen::areLessonsShown() const {
    const auto isNamed = [](const char* word) {
        return appData()->personName.find(word) != std::string::npos;
    };
    return !_isCollectible && (appData()->arePlayableLevel || isNamed("guest") || isNamed("production"));
}

void LevelScreen::step() {
    if (_location) _location->step();
    Screen::step();
}

void LevelScreen::onPauseAsked(Object*, const std::string& source) {
    if (_location->outcome.isDecided() || _location->pause.isHeld() || _opening->isPlacing() ||
        isHaveActiveDialogs())
        return;
    if (source == GameMenu::PAUSE_BUTTON) playSound(ClickS);
    _pause = make<PauseController>(source, _events);
}

/// What stands on the board goes before it, and the board before its pictures.
void LevelScreen::destroy() {
    UnbookedWin::getInstance()->redeem();  // a link can cut the celebration short
    _pause = free(_pause);
    _opening = free(_opening);
    _tips = free(_tips);
    _boosters = free(_boosters);
    _gameMenu = free(_gameMenu);
    for (LevelEvent* event : std::exchange(_events, {})) free(event);
    if (std::exchange(_location, nullptr)) GameLocation::destroyInstance();
    SeasonPassResourceManager::getInstance()->unregisterFont();
    CommonLoad::releaseCommonAtlas();
    Screen::destroy();
}

// ---- how it ends

void LevelScreen::onGoalsMet() {
    UnbookedWin::getInstance()->note(hasPaid() ? 3 : Stars(*_location).count());
    listen(_location->scoreChangedEvent,
           [this] { UnbookedWin::getInstance()->improve(Stars(*_location).count()); });
    keepNextLevel();
    // On a card level nothing flies after the greeting, so that lets the last cascade run out.
    const TurnState& turn = _location->turn;
    if (_location->setup.isCardEvent && (turn.isRemovingProcess || turn.isFallingProcess))
        listenOnce(_location->turnFinishedEvent, on<&LevelScreen::greet>(this));
    else
        greet();
}

void LevelScreen::greet() { own(make<PreCompleteDialog>()); }

void LevelScreen::onCompleted() {
    _location->engine->stop();
    inTurn(_events, &LevelEvent::celebrate, on(this, [this] {
               rewardSpending();
               showCompleteDialog();
           }));
}

void LevelScreen::keepNextLevel() {
    if (appData()->maxDoneLevel() < GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL)
        FTUEManager::getInstance()->saveUncompletedPreLevelData(
            PreLevelData{.levelNum = appData()->levelNum + 1, .dialogParent = PreLevelData::COMPLETE});
}

bool LevelScreen::hasPaid() const {
    return _location->outcome.continuesUsed > 0 || _boosters->boosterWasBought();
}

/// Who has paid for a level shall not be told that it was played badly.
void LevelScreen::rewardSpending() {
    if (hasPaid() && _gameMenu->starProgress) _gameMenu->starProgress->setThreeStars();
}

void LevelScreen::showCompleteDialog() {
    if (GameMode::isTravelEvent())
        showDialog<TravelEventCompleteDialog>(this);
    else
        showDialog<CompleteDialog>(this);
}

/// The goals stay bright: the player shall see how little is missing.
void LevelScreen::onPreDefeat() {
    if (appData()->levelNum < 1 && appData()->arePlayableLevel) return _location->defeat();
    Dialog* dialog = showDialog<PreDefeatDialog>(this);
    dialog->own(make<Lift>(_gameMenu->taskPanel->content(), dialog->content()));
}

void LevelScreen::onDefeat() {
    if (GameMode::isTravelEvent()) {
        if (LocationsPackData* place = travelLocation()) place->loseLevel();
        showDialog<TravelEventDefeatDialog>(this);
        return;
    }
    showDialog<DefeatDialog>(this);
    showAvailableStarterPack();
}

void LevelScreen::showAvailableStarterPack() { StarterPackDialogController::tryToShowAfterDefeat(); }

}  // namespace game
