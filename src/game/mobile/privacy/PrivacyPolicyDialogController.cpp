/*
 * Waits until a screen and the interface's pictures are there, then puts up the notice and waits
 * for consent. onStart and show can call each other: if the screen has gone while the pictures
 * were loading, the wait begins again. The links only open pages, while agreeing saves the date,
 * tells the listeners and closes the notice, in that order.
 */
#include "game/mobile/privacy/PrivacyPolicyDialogController.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/Application.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/Pages.h"
#include "game/mobile/privacy/PrivacyPolicyDialog.h"

namespace game {

void PrivacyPolicyDialogController::onStart() {
    // Runs again at each new start of the wait, so the lock is also renewed on the screen that has
    // just come.
    own(AndroidBackButton::getInstance()->lock());
    if (currentScreen())
        CommonLoad::whenUIIsLoaded(on<&PrivacyPolicyDialogController::show>(this));
    else  // from the start, since the change to that screen lifts all locks
        app()->screenManager->screenAdded.listenOnce(on<&PrivacyPolicyDialogController::onStart>(this));
}

void PrivacyPolicyDialogController::show() {
    if (!currentScreen()) return onStart();
    const auto notice = make<PrivacyPolicyDialog>();
    notice->termsOfServiceClicked.addListener(always(Pages::openTerms));
    notice->privacyPolicyClicked.addListener(always(Pages::openPrivacyPolicy));
    notice->agreeClicked.listenOnce(on<&PrivacyPolicyDialogController::onAgreed>(this));
    addDialog(notice);
    AppsFlyerLogger::logEvent("pp_shown");
}

void PrivacyPolicyDialogController::onAgreed(Object* notice) {
    QZMobileUtils::savePPAcceptionDate();
    // Whatever fails among those who have waited for this, the notice must go.
    guarded([this] { accepted.dispatch(); });
    static_cast<Dialog*>(notice)->forceClose();
}

}  // namespace game
