#pragma once
#include "core/Value.h"
#include "game/app/IPrivacyManager.h"
#include "game/app/Singleton.h"

namespace game {

/// What comes before adverts, in its order: the player accepts the privacy policy, the server tells whether
/// the player lives where consent is needed, and there personalised adverts are refused on the player's
/// behalf.
class PrivacyManager : public Singleton, public IPrivacyManager {
public:
    void init() override;
    bool isPolicyAccepted() const override;
    bool consentOpen() const override;
    bool consentRequired() const override;
    bool consentPassed() const override { return _consentPassed; }
    bool readyToLogSteps() const override { return !tooEarlyToShow() && consentRequired(); }

    void checkPolicyAcceptance() override;
    void onFirstGateDestroyed() override;
    void checkGDPR() override;
    void checkToLogSteps() override;
    void prepareAds() override;
    void showPrivacyOptionsToUser() override;

protected:
    void build() override;

private:
    void onNoticeAccepted() { acceptedPPEvent.dispatch(); }
    void onNoticeCompleted();
    void onRegionTold(const Value& reply);
    void onRegionKnown();
    bool tooEarlyToShow() const;
    void settleConsent();

    bool _privacyPolicyOpen = false, _consentPassed = false;
};

}  // namespace game
