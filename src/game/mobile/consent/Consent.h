#pragma once
// Waits for a phone: only there does a platform ask for consent.
#include <string_view>

#include "game/app/Framework.h"

namespace game {

/// The player's answer on personalised adverts, and whether to ask for it. After two tries that failed, the
/// asking pauses for some runs.
class Consent {
public:
    static constexpr int CONSENT_TRY = 2, CONSENT_PASS = 5;

    static bool shouldAskConsent();
    /// There is an answer, and the question hasn't changed since.
    static bool isConsentAsked();
    static bool isConsentGiven();
    static bool hasVersionChanged(std::string_view answered, std::string_view current);

    static void registerConsentTry();
    /// A run in which the asking was left out. It counts once.
    void registerConsentPass();

    /// `changed` is told at once, unless the player had said the same before.
    static void consentOptIn(const Callback<bool>& changed = {}) { record(true, changed); }
    static void consentOptOut(const Callback<bool>& changed = {}) { record(false, changed); }

private:
    static void record(bool isGiven, const Callback<bool>& changed);

    bool _isPassCounted = false;
};

}  // namespace game
