#include "game/start/AppActivation.h"

#include "engine/Display.h"
#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/app/remote/ConfigManager.h"
#include "game/board/GameLocation.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/kit/device/DeactivationManager.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/AlternativeDroidAudioIntruder.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/mobile/reminders/LocalNotificationManager.h"
#include "platform/App.h"

namespace game {

namespace {

constexpr double MINUTES_TO_NEW_SESSION = 5;
constexpr double UNTIL_MUSIC_AFTER_FOCUS = 2;     // seconds
constexpr double UNTIL_BANNER_AFTER_LOGIN = 0.5;  // seconds

double millisecondsSince(std::optional<Date> moment) {
    return moment ? TimeUtils::now().milliseconds - moment->milliseconds : 0;
}

}  // namespace

void AppActivation::build() {
    auto* device = global<platform::App>();
    device->background.addListener(on<&AppActivation::onBackground>(this));
    device->foreground.addListener(on<&AppActivation::onForeground>(this));
    device->focusLost.addListener(on<&AppActivation::onFocusLost>(this));
    device->focusGained.addListener(on<&AppActivation::onFocusGained>(this));
    app()->privacyManager->consentClosed.addListener(on<&AppActivation::onConsentClosed>(this));
}

/// The system may never tell that a finger went up meanwhile.
void AppActivation::endTouches() { global<Display>()->touches().cancelAll(); }

void AppActivation::onBackground() {
    endTouches();
    if (!app()->deactivateManager->deactivate()) return;
    _isInBackground = true;
    appData()->onDeactivate();
    app()->deactivateTimeStamp = TimeUtils::now();
    countSessionTime();
    app()->deactivateManager->advertEnded.addListener(on<&AppActivation::onAdvertEnded>(this));
    AppsFlyerLogger::logOnLowLevelEvent("app_deactivated");
    app()->onDeActivatedEvent.dispatch();
}

void AppActivation::countSessionTime() {
    const double played = millisecondsSince(std::exchange(app()->sessionStartedTimeStamp, std::nullopt));
    // A clock that was set back must not take away time that was played.
    appData()->offlineSessionsLengthMs += std::max(0.0, played);
    appData()->write();
}

/// It may end while the game is still away, and that is no time played.
void AppActivation::onAdvertEnded() {
    global<platform::App>()->whenActive(on<&AppActivation::goOnAfterAdvert>(this));
}

/// The advert may have swallowed the return that would have begun a new stretch of play.
void AppActivation::goOnAfterAdvert() {
    if (!app()->sessionStartedTimeStamp) app()->sessionStartedTimeStamp = TimeUtils::now();
}

void AppActivation::onFocusLost() {
    endTouches();
    _isFocusLost = true;
    // When the background came first, the pause has muted the music, which says nothing of the player's wish.
    if (app()->deactivateManager->canChangeActivateState() && !app()->mus->muted())
        app()->deactivateManager->setShouldBeMusic(true);
    app()->deactivateTimeStamp = TimeUtils::now();
    _wasMusicResumed = false;
}

void AppActivation::onFocusGained() {
    if (_isFocusLost && !_isInBackground)
        after(UNTIL_MUSIC_AFTER_FOCUS, on<&AppActivation::resumeMusicAfterFocus>(this));
}

void AppActivation::resumeMusicAfterFocus() {
    if (!_isFocusLost || _isInBackground) return;
    _isFocusLost = false;
    const DeactivationManager* pause = app()->deactivateManager;
    if (!pause->shouldBeMusic() || !pause->canChangeActivateState()) return;
    app()->mus->setMuted(false);
    AllPlatformMusicManager::getInstance()->setMuted(false);
    if (!_wasMusicResumed && AlternativeDroidAudioIntruder::isMusicAvailable())
        app()->mus->replayCurrentMusic();
}

void AppActivation::onForeground() {
    DeactivationManager* pause = app()->deactivateManager;
    if (!pause->canChangeActivateState()) return;
    _isFocusLost = _isInBackground = false;
    if (pause->shouldBeMusic()) _wasMusicResumed = true;
    pause->activate();
    checkPolicyAcceptance();
    showBannerAgain();
    if (app()->deactivateTimeStamp) comeBackFromAway();
    app()->rewardedAdsManager->refreshRVAttempts();
    app()->sessionStartedTimeStamp = TimeUtils::now();
    app()->onActivatedEvent.dispatch();
}

void AppActivation::showBannerAgain() {
    if (!app()->ads->isBottomAds || app()->privacyManager->consentOpen()) return;
    if (app()->fbManager && app()->fbManager->isConnectionPending)
        app()->fbManager->onConnectionResult.listenOnce(on<&AppActivation::onLoginEnded>(this));
    else
        app()->ads->showBottomBanner();
    app()->ads->isBannerShown = true;
}

void AppActivation::checkPolicyAcceptance() {
    if (!AccountDeletionManager::getInstance()->accountDeleted)
        app()->privacyManager->checkPolicyAcceptance();
}

void AppActivation::onLoginEnded() {
    app()->fbManager->isConnectionPending = false;
    after(UNTIL_BANNER_AFTER_LOGIN, [] { app()->ads->showBottomBanner(); });
}

void AppActivation::comeBackFromAway() {
    if (app()->privacyManager->isPolicyAccepted() && app()->localNotificationManager)
        app()->localNotificationManager->cancelSomeNotificationsOnActivate();
    if (loc()) loc()->onPauseGame("android_activate");
    if (TimeUtils::msToMinutes(millisecondsSince(app()->deactivateTimeStamp)) >= MINUTES_TO_NEW_SESSION)
        startNewSession();
}

void AppActivation::startNewSession() {
    app()->onNewSessionStarted.dispatch();
    ConfigManager::instance()->fetchConfigs();
    if (app()->privacyManager->isPolicyAccepted()) app()->cloudManager->sync(true);
    app()->eventsManager->refreshData();
    StorySaleEventManager::getInstance()->isNewSession = true;
    ++appData()->savedSessionsCount;
}

void AppActivation::onConsentClosed() {
    if (app()->privacyManager->isPolicyAccepted()) app()->ads->showBottomBanner();
}

}  // namespace game
