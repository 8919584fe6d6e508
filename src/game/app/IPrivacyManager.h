#pragma once
#include "core/EventSender.h"

namespace game {

/// The order in which the player is asked about privacy, and adverts may begin.
class IPrivacyManager {
public:
    virtual void init() = 0;
    virtual bool isPolicyAccepted() const = 0;
    virtual bool consentOpen() const = 0;
    /// The player lives where consent must be asked, and hasn't answered.
    virtual bool consentRequired() const = 0;
    virtual bool consentPassed() const = 0;  // in this run
    virtual bool readyToLogSteps() const = 0;

    /// Asks when the policy isn't accepted yet. Whoever waits for it listens to `acceptedPPEvent`.
    virtual void checkPolicyAcceptance() = 0;
    /// Asks for the policy, or for what follows it. The first curtain has opened.
    virtual void onFirstGateDestroyed() = 0;
    virtual void checkGDPR() = 0;
    virtual void checkToLogSteps() = 0;
    /// The player begins to play: adverts may start, unless there is still something to ask.
    virtual void prepareAds() = 0;
    virtual void showPrivacyOptionsToUser() = 0;

    core::EventSender<> acceptedPPEvent;
    core::EventSender<> consentClosed;                // adverts may start
    core::EventSender<bool> consentResponseLogEvent;  // the player's answer has changed to this
    core::EventSender<> noInternetConnection;         // so the consent has to wait

protected:
    ~IPrivacyManager() = default;
};

}  // namespace game
