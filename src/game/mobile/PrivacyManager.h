#pragma once
#include "game/app/IPrivacyManager.h"
#include "game/app/Singleton.h"

namespace game {

/// Not built yet: the privacy policy, the player's region and the consent to adverts. So far only the policy
/// is asked for.
class PrivacyManager : public Singleton, public IPrivacyManager {
public:
    void init() override {}
    bool isPolicyAccepted() const override;
    bool consentOpen() const override { return false; }
    void checkPolicyAcceptance() override;
    void onFirstGateDestroyed() override { checkPolicyAcceptance(); }
    void checkGDPR() override {}
    void checkToLogSteps() override {}
    void prepareAds() override;

protected:
    void build() override;

private:
    void onNoticeAccepted() { acceptedPPEvent.dispatch(); }
    void onNoticeCompleted();

    bool _privacyPolicyOpen = false;
};

}  // namespace game
