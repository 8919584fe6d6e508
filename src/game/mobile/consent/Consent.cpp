/*
 * Keeps the player's answer on consent and the counts of tries and pauses in MobileData, so that
 * they hold between runs.
 */
#include "game/mobile/consent/Consent.h"

#include "game/mobile/MobileData.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/ads/IAdsProvider.h"

namespace game {

namespace {

constexpr std::string_view FIRST_CONSENT_VERSION = "0.0.1";  // of answers from before there were versions

}  // namespace

bool Consent::shouldAskConsent() {
    const MobileData& data = MobileData::instance();
    return data.consentTry < CONSENT_TRY || data.consentPass.value_or(0) > CONSENT_PASS;
}

bool Consent::isConsentAsked() {
    const MobileData& data = MobileData::instance();
    return data.eabTCF && !hasVersionChanged(data.eabTCFVersion, RemoteSettings::instance().consentVersion);
}

bool Consent::isConsentGiven() { return MobileData::instance().eabTCF.value_or(false); }

/// Parts are compared as texts: "1.10" doesn't follow "1.9".
bool Consent::hasVersionChanged(std::string_view answered, std::string_view current) {
    if (answered.empty()) return current != FIRST_CONSENT_VERSION;
    // Each part answered must be at least the current one, and their number the same: from "1.3"
    // to "1.2" is no change, but from "2.0" to "1.5" is one, as 0 is below 5.
    return current.empty() ||
           !std::ranges::equal(split(answered, "."), split(current, "."), std::greater_equal());
}

void Consent::registerConsentTry() {
    MobileData& data = MobileData::instance();
    if (data.consentTry >= CONSENT_TRY) data.consentPass = data.consentTry = 0;
    ++data.consentTry;
    data.save();
}

void Consent::registerConsentPass() {
    MobileData& data = MobileData::instance();
    if (_isPassCounted || (data.consentPass && data.consentTry < CONSENT_TRY)) return;
    _isPassCounted = true;
    // From unset, seven counted runs bring this to 6, above CONSENT_PASS, and the question
    // returns; from the 0 of a later round, six do.
    data.consentPass = data.consentPass ? *data.consentPass + 1 : 0;
    data.save();
}

void Consent::record(bool isGiven, const Callback<bool>& changed) {
    if (adsProvider()) adsProvider()->setConsent(isGiven);
    MobileData& data = MobileData::instance();
    const auto before = std::exchange(data.eabTCF, isGiven);
    data.eabTCFVersion = RemoteSettings::instance().consentVersion;
    data.save();
    // A first answer differs from no answer, so a first refusal is told too.
    if (before != isGiven) changed(isGiven);
}

}  // namespace game
