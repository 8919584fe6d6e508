/*
 * Leads from the privacy policy to the adverts by steps that start one another: the acceptance,
 * the region that the server tells, the player's ids, and then the opt-out where consent is
 * needed. The ways that need no further answer end in prepareAds(), which starts the adverts
 * provider if the policy is accepted and dispatches consentClosed. The region is stored in the app
 * data, so later runs skip the request. settleConsent() can be reached from several events and
 * therefore judges the whole state anew at each call.
 */
#include "game/mobile/consent/PrivacyManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/server/DeviceNetworkManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/mobile/ProjectAPIConnector.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/consent/Consent.h"
#include "game/mobile/consent/ConsentManager.h"
#include "game/mobile/links/Pages.h"

namespace game {

namespace {

bool isPlayerRegistered() { return !appData()->playerId().empty() && !appData()->deviceId.empty(); }

/// Until the server has told, every player counts as one who must be asked.
bool isAnswerMissing() { return appData()->PRIVACY_isUserInsideGDPRRegion && !Consent::isConsentAsked(); }

}  // namespace

void PrivacyManager::build() {
    Singleton::build();
    ProjectAPIConnector* connector = ProjectAPIConnector::getInstance();
    connector->projectPrivacyPolicyAccepted.addListener(on<&PrivacyManager::onNoticeAccepted>(this));
    connector->projectPrivacyPolicyCompleted.addListener(on<&PrivacyManager::onNoticeCompleted>(this));
}

void PrivacyManager::init() {
    if (isPolicyAccepted()) checkGDPR();
}

void PrivacyManager::onFirstGateDestroyed() {
    isPolicyAccepted() ? settleConsent() : checkPolicyAcceptance();
}

// ---- the policy

bool PrivacyManager::isPolicyAccepted() const { return QZMobileUtils::isPPAccepted(); }

void PrivacyManager::checkPolicyAcceptance() {
    if (isPolicyAccepted()) return;
    // Set before the dialog opens, since prepareAds() does nothing while it is true. A server
    // reply that arrives meanwhile can't start the adverts; onNoticeCompleted() clears the flag
    // and calls prepareAds() again.
    _privacyPolicyOpen = true;
    ProjectAPIConnector::getInstance()->showProjectPrivacyPolicyDialog();
}

void PrivacyManager::onNoticeCompleted() {
    _privacyPolicyOpen = false;
    prepareAds();
}

void PrivacyManager::showPrivacyOptionsToUser() { Pages::openPrivacyPolicy(); }

// ---- the region

void PrivacyManager::checkGDPR() {
    if (appData()->PRIVACY_wasCheckedForGDPRRegion) return onRegionKnown();
    Parse::Code("isGDPR", {}, on<&PrivacyManager::onRegionTold>(this), on<&PrivacyManager::prepareAds>(this));
}

void PrivacyManager::onRegionTold(const Value& reply) {
    // A reply without a result leaves the stored region untouched, so the next checkGDPR() asks
    // the server again.
    if (reply["result"].isNone()) return prepareAds();
    appData()->PRIVACY_wasCheckedForGDPRRegion = true;
    appData()->PRIVACY_isUserInsideGDPRRegion = reply["result"].flag();
    appData()->write();
    onRegionKnown();
}

void PrivacyManager::onRegionKnown() {
    app()->parseDB->updatePlayer();  // it takes the region along
    // Without both ids the consent can't be settled yet. The listener stays until settleConsent()
    // finds that nothing is too early any more.
    if (isPlayerRegistered())
        settleConsent();
    else
        app()->cloudManager->onUserIDsGathered.addListener(on<&PrivacyManager::settleConsent>(this));
}

// ---- the consent

bool PrivacyManager::consentOpen() const { return ConsentManager::getInstance()->consentOpen(); }

bool PrivacyManager::consentRequired() const { return isAnswerMissing() && Consent::shouldAskConsent(); }

bool PrivacyManager::tooEarlyToShow() const {
    return !appData()->PRIVACY_wasCheckedForGDPRRegion || !isPlayerRegistered() ||
           !app()->wasLoadedToResponsiveState;
}

void PrivacyManager::checkToLogSteps() {
    if (readyToLogSteps()) appData()->availableToLogSteps = true;
}

void PrivacyManager::settleConsent() {
    if (isAnswerMissing() && !Consent::shouldAskConsent()) singleton<Consent>()->registerConsentPass();
    if (!tooEarlyToShow()) app()->cloudManager->onUserIDsGathered.removeListenersOf(this);
    // The order matters: a player who needs no consent goes on to the adverts even if it is too
    // early to show anything. One who does need it waits here for the next event, such as the
    // destruction of the first gate.
    if (!consentRequired()) return prepareAds();
    if (tooEarlyToShow()) return;
    checkToLogSteps();
    // Offline, _consentPassed stays false and no adverts are prepared, so a later call can try
    // again.
    if (!DeviceNetworkManager::instance()->isReachable()) return noInternetConnection.dispatch();
    Consent::consentOptOut(on(this, [this](bool answer) { consentResponseLogEvent.dispatch(answer); }));
    _consentPassed = true;
    prepareAds();
}

void PrivacyManager::prepareAds() {
    if (_privacyPolicyOpen) return;
    if (isPolicyAccepted()) QZMobileUtils::initAdsProvider();
    consentClosed.dispatch();
}

}  // namespace game
