/*
 * Puts privacy questions to the player through the platform's prompt and acts on the number of the
 * button that comes back. ask() chooses the translation and passes the answer to the handler that
 * its caller gave. The acceptance question asks itself again until it is confirmed, while the
 * other two end with one answer. Acceptance and update share _isVisible, so that neither is put on
 * top of the other.
 */
#include "game/mobile/consent/PolicyAlerts.h"

#include "game/mobile/MobileData.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/Pages.h"
#include "platform/Device.h"
#include "platform/Prompt.h"

namespace game {

bool PolicyAlerts::ask(const Translations& alert, Callback<int> answered) {
    auto* prompt = global<platform::Prompt>();
    if (!prompt || !prompt->isSupported()) return false;
    const auto& languages = global<platform::Device>()->facts().languages;
    // Two letters are enough to compare: "pt-BR" finds the row "pt". A device that names no
    // language, or one without a row, gets the first row.
    const std::string language = languages.empty() ? "" : languages[0].substr(0, 2);
    const auto found = std::ranges::find(alert, language, &Texts::language);
    const Texts& texts = found == alert.end() ? alert.front() : *found;

    platform::Question question{std::string(texts.title), std::string(texts.message)};
    // Unused places at the end of a row are empty and make no button. The handlers count the
    // buttons from 1.
    for (const std::string_view button : texts.buttons)
        if (!button.empty()) question.buttons.emplace_back(button);
    prompt->ask(question, always([answered](const platform::Answer& answer) { answered(answer.button); }))
        .detach();
    return true;
}

void PolicyAlerts::showPPAccept(Callback<> accepted) {
    _accepted = std::move(accepted);
    // While an alert is up, a further call merely replaces the callback, so the newest caller is
    // the one told.
    if (std::exchange(_isVisible, true)) return;
    if (ask(ACCEPTANCE, on<&PolicyAlerts::onAcceptanceAnswered>(this)))
        QZMobileUtils::registerAttributionEvent("pp_shown");
}

void PolicyAlerts::onAcceptanceAnswered(int button) {
    enum { CONFIRM = 1, TERMS, POLICY };
    if (button == CONFIRM) {
        _isVisible = false;
        QZMobileUtils::savePPAcceptionDate();
        return _accepted();
    }
    if (button == TERMS) Pages::openTerms();
    if (button == POLICY) Pages::openPrivacyPolicy();
    ask(ACCEPTANCE, on<&PolicyAlerts::onAcceptanceAnswered>(this));
}

void PolicyAlerts::tellOfUpdate() {
    const MobileData& data = MobileData::instance();
    if (!data.pptosAccepted || data.ppAcceptedDate >= data.ppDate || std::exchange(_isVisible, true)) return;
    ask(UPDATE, on<&PolicyAlerts::onUpdateAnswered>(this));
}

void PolicyAlerts::onUpdateAnswered(int button) {
    _isVisible = false;
    MobileData& data = MobileData::instance();
    // Either button settles the update. With both dates equal, tellOfUpdate() stays quiet until
    // ppDate moves on.
    data.ppAcceptedDate = data.ppDate;
    data.save();
    if (button == 1) Pages::openPrivacyPolicy();
}

void PolicyAlerts::showPrivacySettings(Callback<> changeConsent) {
    ask(SETTINGS, always([changeConsent](int button) {
            // Without a callback, button 2 leads to the policy too.
            if (button == 2 && changeConsent) return changeConsent();
            Pages::openPrivacyPolicy();
        }));
}

}  // namespace game
