#include "game/menu/MainMenu.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/IPrivacyManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/sound/MusicManager.h"
#include "game/levels/FTUEManager.h"
#include "game/map/LevelPack.h"
#include "game/menu/StoryScreen.h"
#include "game/mobile/updates/UpdateDialogController.h"
#include "game/mobile/updates/UpdateDialogResolver.h"
#include "game/names/Sounds.h"
#include "game/profile/deletion/AccountDeletionRestartFlowController.h"
#include "game/profile/settings/ContactSupportDialog.h"

namespace game {

namespace {

constexpr double UNTIL_MUSIC = 0.5;  // seconds
constexpr int PLAY_STEP = 1;         // of a new player's first steps

}  // namespace

std::vector<ResourceLoadLibrary> MainMenu::getResourcesLibraryForDownload() {
    const std::string name(ScreenNames::MAIN_MENU);
    return {createResourceForBack(), ResourceMapper::createInstalledLibrary(name)};
}

void MainMenu::add() {
    Screen::add();
    createBackGround();
    createSnow();
    _graphics = addChild(make<MainMenuGraphics>());
    createButtons();
    after(UNTIL_MUSIC, on<&MainMenu::playMusic>(this));
    waitForPolicy();
    if (AccountDeletionRestartFlowController::isCompleteDeletionOrRestart()) return settleAccountDeletion();
    offerUpdate();
}

void MainMenu::createButtons() {
    const bool isNeedButtons = !FTUEManager::getInstance()->abTestAvailable() ||
                               appData()->maxDoneLevel() >= GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL;
    _buttons = addChild(make<ButtonsGroupA>(
        isNeedButtons, ButtonsGroupA::Actions{.onPlayTouched = on<&MainMenu::onPlayGameTouched>(this),
                                              .onStoryTouched = on<&MainMenu::onShowStory>(this),
                                              .onSupportTouched = on<&MainMenu::onSupportTouched>(this)}));
}

void MainMenu::playMusic() { app()->mus->playLoop(MenuS); }

void MainMenu::destroy() {
    if (app()->fbManager) app()->fbManager->check4RevokedPermissions();
    Screen::destroy();
}

// ---- what comes before playing

void MainMenu::waitForPolicy() {
    listen(app()->privacyManager->acceptedPPEvent, on<&MainMenu::onAcceptedPP>(this));
    if (app()->privacyManager->isPolicyAccepted()) onAcceptedPP();
}

void MainMenu::onAcceptedPP() {
    if (std::exchange(_isUpdateWaiting, false)) startUpdateFlow();
    if (app()->fbManager) app()->fbManager->tryToConnectTOFB();
}

void MainMenu::settleAccountDeletion() {
    const auto flow = make<AccountDeletionRestartFlowController>();
    run(flow);
    CommonLoad::whenUIIsLoaded(on<&AccountDeletionRestartFlowController::tryToShowRestartDialog>(flow.get()));
}

void MainMenu::offerUpdate() {
    if (!UpdateDialogResolver::shouldBeShown()) return;
    if (app()->privacyManager->isPolicyAccepted())
        startUpdateFlow();
    else
        _isUpdateWaiting = true;
}

void MainMenu::startUpdateFlow() { run(make<UpdateDialogController>()); }

// ---- the buttons

bool MainMenu::acceptTouch() {
    playSound(ClickS);
    return app()->privacyManager->isPolicyAccepted() &&
           !AccountDeletionRestartFlowController::isCompleteDeletionOrRestart();
}

void MainMenu::onPlayGameTouched() {
    if (!acceptTouch() || _autoStart) return;
    CloudLog::logInitStep(PLAY_STEP);
    startGame();
    if (!AccountDeletionManager::getInstance()->accountDeleted) app()->privacyManager->prepareAds();
}

void MainMenu::startGame() {
    if (app()->isFirstLaunch()) return leaveFor(make<StoryScreen>(StoryScreen::FIRST_SHOW, false));
    if (appData()->needShowStory) return leaveFor(make<StoryScreen>(StoryScreen::NEED_TO_SHOW));
    if (!FTUEManager::getInstance()->autoStartAvailable())
        return leaveFor(make<LevelPack>(LevelPackInitData()));
    _autoStart = own(make<FTUEAutoStartLevelScreenController>());
    _autoStart->start();
}

void MainMenu::onShowStory() {
    if (acceptTouch()) leaveFor(make<StoryScreen>());
}

void MainMenu::leaveFor(Screen* screen) {
    app()->changeScreen(screen);
    loadUIBehindGate();
}

void MainMenu::loadUIBehindGate() {
    Gate* gate = app()->gate;
    gate->changeScreenManually = true;
    CommonLoad::whenUIIsLoaded({});  // most of it is done while the curtain closes
    gate->changeEventManual.listenOnce(
        on(gate, [gate] { CommonLoad::whenUIIsLoaded(on<&Gate::startChangingScreen>(gate)); }));
}

void MainMenu::onSupportTouched() {
    if (acceptTouch()) CommonLoad::whenUIIsLoaded(on<&MainMenu::openSupportDialog>(this));
}

void MainMenu::openSupportDialog() {
    if (!isDisposed() && !isHaveDialogByClass<ContactSupportDialog>())
        showDialog<ContactSupportDialog>(this, ContactSupportDialog::LOCATION_SETTINGS);
}

}  // namespace game
