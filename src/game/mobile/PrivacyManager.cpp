/*
 * Has the connector show the policy and passes its answers on: acceptance as `acceptedPPEvent`,
 * completion as `consentClosed`.
 */
#include "game/mobile/PrivacyManager.h"

#include "game/mobile/ProjectAPIConnector.h"
#include "game/mobile/QZMobileUtils.h"

namespace game {

void PrivacyManager::build() {
    Singleton::build();
    ProjectAPIConnector* connector = ProjectAPIConnector::getInstance();
    connector->projectPrivacyPolicyAccepted.addListener(on<&PrivacyManager::onNoticeAccepted>(this));
    connector->projectPrivacyPolicyCompleted.addListener(on<&PrivacyManager::onNoticeCompleted>(this));
}

bool PrivacyManager::isPolicyAccepted() const { return QZMobileUtils::isPPAccepted(); }

void PrivacyManager::checkPolicyAcceptance() {
    // No event follows when the policy was accepted before, so whoever waits for one must ask
    // `isPolicyAccepted` first.
    if (isPolicyAccepted()) return;
    _privacyPolicyOpen = true;
    ProjectAPIConnector::getInstance()->showProjectPrivacyPolicyDialog();
}

void PrivacyManager::onNoticeCompleted() {
    // Cleared first, since `prepareAds` stays silent while the notice is open.
    _privacyPolicyOpen = false;
    prepareAds();
}

void PrivacyManager::prepareAds() {
    if (!_privacyPolicyOpen) consentClosed.dispatch();
}

}  // namespace game
