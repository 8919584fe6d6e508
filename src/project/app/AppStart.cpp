/*
 * Starts the game: `run` makes the application's managers in a fixed order, and events carry on
 * from there. When the common files are loaded, `onFirstLoaded` launches the start screen. Each
 * change of screen then loads that screen's resources, and success and failure both lead to
 * `waitForFirstGate`. Once the first gate is gone, `enterResponsiveState` runs a single time and
 * goes on to `onPolicyAccepted`, now or when the player accepts. The managers live in the
 * application's fields, so a step may use only what an earlier one has put there.
 */
#include "project/app/AppStart.h"

#include "ads/QZMobileUtils.h"
#include "platform/Files.h"
#include "project/app/AppData.h"
#include "project/app/AppLayers.h"
#include "project/app/AppLooper.h"
#include "project/app/Application.h"
#include "project/app/Cheats.h"
#include "project/app/CommonLoad.h"
#include "project/app/Game.h"
#include "project/app/GameBlocker.h"
#include "project/app/GamePlayConfig.h"
#include "project/app/MobileUtilsHelper.h"
#include "project/app/boosters/BoostersManager.h"
#include "project/cloud/AppleSignInManager.h"
#include "project/cloud/CloudManager.h"
#include "project/cloud/FriendsManager.h"
#include "project/cloud/OfflineLogController.h"
#include "project/cloud/ParseDB.h"
#include "project/cloud/PlayerLevelsProgressManager.h"
#include "project/cloud/facebook/FbHelper.h"
#include "project/cloud/facebook/FbManager.h"
#include "project/cloud/facebook/FbProfilePicture.h"
#include "project/cloud/facebook/ImageLoader.h"
#include "project/common/accountDeletion/AccountDeletionManager.h"
#include "project/data/Style.h"
#include "project/data/purchase/SuccessPurchaseResolver.h"
#include "project/error/ErrorHandler.h"
#include "project/eventLogging/ConsentStepLogger.h"
#include "project/externalConfig/ExternalConfigActions.h"
#include "project/levels/LevelsManager.h"
#include "project/managers/AdManager.h"
#include "project/managers/AvatarsManager.h"
#include "project/managers/LeaderBoardManager.h"
#include "project/managers/LocalNotificationManager.h"
#include "project/managers/OnlineTimeManager.h"
#include "project/managers/RateUsManager.h"
#include "project/managers/RewardedAdsManager.h"
#include "project/managers/TimeBoostersManager.h"
#include "project/managers/abTests/ABTestManager.h"
#include "project/managers/bundles/BundlesManager.h"
#include "project/managers/levels/LevelDataProvider.h"
#include "project/managers/resources/ResourceManager.h"
#include "project/managers/specialOffers/SpecialOffersManager.h"
#include "project/managers/starterPacks/StarterPacksManager.h"
#include "project/managers/statistic/StatisticManager.h"
#include "project/screen/ScreenManager.h"
#include "project/screen/StartScreenLauncher.h"
#include "project/screen/gate/Gate.h"
#include "project/specialEvents/fortuneWheel/manager/FortuneWheelManager.h"
#include "project/specialEvents/general/SpecialEventsManager.h"
#include "project/specialEvents/storySale/StorySaleEventManager.h"
#include "project/util/LogHelper.h"
#include "teskFramework/interfaces/IPrivacyManager.h"
#include "teskFramework/managers/DeactivationManager.h"
#include "teskFramework/platform/Platform.h"
#include "teskFramework/sound/AllPlatformMusicManager.h"
#include "teskFramework/sound/AllPlatformNativePlayer.h"
#include "teskFramework/sound/AlternativeDroidAudioIntruder.h"
#include "teskFramework/util/TimeUtils.h"

namespace game {

namespace {

constexpr int POLICY_ACCEPTED_STEP = -10;

// The field is set only after `make` has returned. Until then, whoever asks the application for
// this manager gets the former value, which is null the first time.
template <typename T, typename... Arguments>
void create(Ref<T>& manager, Arguments&&... arguments) {
    manager = make<T>(std::forward<Arguments>(arguments)...);
}

}  // namespace

// Keep the order when adding a step. `openSavedState` comes before all that reads `appData()`,
// `createBackend` before `connectIfAccepted`, which syncs the cloud manager, and
// `createLoopAndLayers` before the looper's `init`.
void AppStart::run() {
    Platform::init();
    Style::init();
    createSoundAndHelpers();
    openSavedState();
    createBackend();
    createEvents();
    createOffersAndPictures();
    if (appData()->wasAnyPurchase) app()->disableAds();
    connectIfAccepted();
    createLoopAndLayers();
    createLevels();
    startFirstLoad();
    setUpAudio();
    listenToScreenChanges();
    createManagersOfScreens();
    app()->looper->init();
    showFirstBanner();
    if (appData()->isAdCheatsActive) app()->createCheats();
    applyRemoteConfig();
    startSession();
    subscribeToConfigs();
}

void AppStart::createSoundAndHelpers() {
    create(app()->snd);
    create(app()->mus);
    // Takes the two sound managers as arguments, so they have to be made before it.
    create(app()->deactivateManager, app()->snd, app()->mus);
    create(app()->logHelper);
    create(app()->levelDataProvider);
    create(app()->leaderBoardManager);
    create(app()->boostersManager);
}

void AppStart::openSavedState() {
    create(app()->data);
    // Kept in the application, because `onFirstLoaded` and `isFirstLaunch` need the answer long
    // after the state was opened.
    app()->wasNeverPlayed = appData()->isNew();
    appData()->initialize();
    if (app()->wasNeverPlayed) appData()->wasLeaderboardExclamationUsed = true;
    create(app()->logController);
    MobileUtilsHelper::tryToRegisterPlayerId();
}

void AppStart::createBackend() {
    create(app()->parseDB);
    create(app()->avatarsManager);
    create(app()->friendsManager);
    create(app()->playerProgressManager);
    create(app()->cloudManager);
    create(app()->appleSignIn);
    create(app()->onlineTimeManager);
    create(app()->statisticManager);
    create(app()->abTestManager);
    create(app()->bundlesManager);
}

void AppStart::createEvents() {
    create(app()->eventsManager);
    app()->eventsManager->init();
    app()->travelEventManager = app()->eventsManager->TravelEvent();
    app()->eventsManager->refreshData();
}

void AppStart::createOffersAndPictures() {
    create(app()->specialOffersManager);
    create(app()->starterPacksManager);
    create(app()->rateUsManager);
    create(app()->imageLoaderForFriends);
    create(app()->imageLoaderForMe);
    create(app()->fbProfilePicture);
    create(app()->gameBlocker);
}

// Without an accepted policy nothing is connected at this point; `onPolicyAccepted` does it later.
void AppStart::connectIfAccepted() {
    if (!app()->privacyManager->isPolicyAccepted()) return;
    connectSocial();
    if (appData()->offlineSessionsCount >= 1) QZMobileUtils::tryToAskNotificationsAuthorisation();
}

// Runs twice in a start whose policy was accepted before: from `connectIfAccepted`, and again from
// `onPolicyAccepted` after the first gate. That is why a manager from the earlier run is destroyed
// before a new one takes its place.
void AppStart::connectSocial() {
    if (app()->fbManager) app()->fbManager->destroy();
    create(app()->fbHelper);
    create(app()->fbManager);
    app()->fbManager->init();
    app()->cloudManager->sync(true);
}

void AppStart::createLoopAndLayers() {
    create(app()->looper);
    // The layers are built on the root, so `preInit` must have set it before the start runs.
    create(app()->layers, app()->appRoot.get());
}

void AppStart::createLevels() {
    create(app()->gamePlayConfig);
    create(app()->levelsManager);
    app()->levelsManager->fetchConfigs();
}

void AppStart::startFirstLoad() {
    create(app()->commonLoad);
    app()->commonLoad->loadedEvent.addListener(on<&AppStart::onFirstLoaded>(this));
}

// The saved setting for music goes to two managers, `mus` and the one for all platforms. A change
// of one without the other would leave them in different states.
void AppStart::setUpAudio() {
    AlternativeDroidAudioIntruder::initialise();
    AllPlatformNativePlayer::initMediaPlayer();
    app()->snd->setMuted(appData()->sndMuted());
    app()->mus->setMuted(appData()->musMuted());
    AllPlatformMusicManager::getInstance()->setMuted(appData()->musMuted());
}

// These three listeners drive every change of screen, so they have to be in place before
// `onFirstLoaded` launches the first one.
void AppStart::listenToScreenChanges() {
    create(app()->resourceManager);
    app()->screenManager->onChangeEvent.addListener(on<&AppStart::onScreenChanging>(this));
    app()->resourceManager->loadedEvent.addListener(on<&AppStart::onScreenLoaded>(this));
    app()->resourceManager->failedEvent.addListener(on<&AppStart::onScreenFailed>(this));
}

void AppStart::createManagersOfScreens() {
    create(app()->storySaleEventManager);
    create(app()->rewardedAdsManager);
    create(app()->timeBoostersManager);
}

// The banner waits for the policy, like the connections in `connectIfAccepted`.
void AppStart::showFirstBanner() {
    if (!app()->privacyManager->isPolicyAccepted()) return;
    app()->showBottomBanner();
}

void AppStart::applyRemoteConfig() {
    ExternalConfigActions::setRemoteConfig();
    ConsentStepLogger::getInstance()->init();
    app()->privacyManager->init();
}

void AppStart::startSession() {
    ++appData()->savedSessionsCount;
    app()->sessionStartedTimeStamp = TimeUtils::now();
}

// Comes at the end, since the managers that subscribe are made in `createBackend` and
// `createManagersOfScreens`.
void AppStart::subscribeToConfigs() {
    FortuneWheelManager::getInstance()->tryStartAbTest();
    app()->bundlesManager->initConfigSubscriber();
    app()->storySaleEventManager->initConfigSubscriber();
    FortuneWheelManager::getInstance()->initConfigSubscriber();
}

void AppStart::onFirstLoaded() {
    if (app()->cheats) app()->cheats->onCommonLoaded();
    // The texts are read before the start screen is launched below, so that it can show them.
    GamePlayConfig::initLanguage(app()->wasNeverPlayed);
    create(app()->localNotificationManager);
    ErrorHandler::tryToShowPendingNativeCrash();
    const double built = global<platform::Files>()->buildDate();
    // A build date of 0 or less counts as unknown, and the present time stands in for it.
    app()->buildDate = built > 0 ? Date{built} : TimeUtils::now();
    SuccessPurchaseResolver::initStore();
    StartScreenLauncher::startScreen(app()->isFirstLaunch());
}

void AppStart::onScreenChanging(Object*, Screen* incoming) {
    // The loader is there only until its interface is loaded, so later changes of screen skip this
    // block and send no `assetsLoadedEvent`.
    if (app()->commonLoad) {
        app()->assetsLoadedEvent.dispatch();
        // The field is emptied first, so nobody finds a loader that is being destroyed; the
        // reference that `exchange` returns keeps it alive during the call.
        if (app()->commonLoad->wasUILoadingFinished()) std::exchange(app()->commonLoad, nullptr)->destroy();
    }
    app()->resourceManager->loadResourceForScreen(incoming);
}

void AppStart::onScreenLoaded() {
    app()->screenManager->onResourceLoaded();
    waitForFirstGate();
}

/// The menu is shown even without its files, and nobody leaves it before the policy is asked for.
void AppStart::onScreenFailed() {
    app()->screenManager->onResourceFailed();
    waitForFirstGate();
}

// Called after every screen, but it matters only until the first gate has gone. If the gate has
// already begun to go, there is no waiting for its event.
void AppStart::waitForFirstGate() {
    if (app()->wasLoadedToResponsiveState || !app()->gate) return;
    if (app()->gate->isDestroyStarted)
        enterResponsiveState();
    else
        app()->gate->destroyEvent.addListener(on<&AppStart::enterResponsiveState>(this));
}

void AppStart::enterResponsiveState() {
    // More than one screen may have finished before the gate went, so a second call must do
    // nothing.
    if (std::exchange(app()->wasLoadedToResponsiveState, true)) return;
    IPrivacyManager* privacy = app()->privacyManager;
    privacy->checkToLogSteps();
    // With a deleted account the start ends here: the policy is not asked for, and nothing is
    // connected again.
    if (AccountDeletionManager::getInstance()->accountDeleted) return;
    if (privacy->isPolicyAccepted())
        onPolicyAccepted();
    else
        privacy->acceptedPPEvent.addListener(on<&AppStart::onPolicyAccepted>(this));
    // Comes after the listener is added, so an acceptance that results from this call is not
    // missed.
    privacy->onFirstGateDestroyed();
}

void AppStart::onPolicyAccepted() {
    connectSocial();
    app()->privacyManager->checkGDPR();
    // The check in `enterResponsiveState` may have come before the acceptance, so it is made again
    // before a step is logged.
    app()->privacyManager->checkToLogSteps();
    CloudManager::logInitStep(POLICY_ACCEPTED_STEP);
    app()->onlineTimeManager->tryToGetTimeAfterPPAccepted();
}

}  // namespace game
