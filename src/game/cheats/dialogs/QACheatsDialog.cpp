/*
 * Fills the testers' dialog: display switches, a level picker, deliberate failures and a column of
 * dialogs that rarely appear in play. The level picker keeps its number in the dialog, and its
 * step buttons rewrite the label of the play button between them. The other buttons stand alone
 * and act through global services. Labels and colours of the switches are read once, while the
 * buttons are made.
 */
#include "game/cheats/dialogs/QACheatsDialog.h"

#include <cstdlib>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cheats/CheatDialogs.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/windows/StatisticsOverlay.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/device/DevicePerformance.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/mobile/adOffers/NoAdsDialog.h"
#include "game/mobile/adOffers/NoRewardedAdsDialog.h"
#include "game/mobile/reminders/PushNotificationsDialog.h"
#include "game/mobile/reminders/Reminders.h"
#include "game/mobile/updates/UpdateDialogController.h"
#include "game/play/dialogs/AllLevelsDoneDialog.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "game/shop/purchase/PurchaseFailedDialog.h"
#include "platform/Business.h"

namespace game {

namespace {

// Thrown straight out of the button's handler and caught nowhere in it, so it travels the way of a
// real error. The varied ending changes the message from press to press.
void raiseAnyError() {
    constexpr const char* ENDS[] = {"onE", "twOO", "thrEEE"};
    throw Error(join("FAKE STATIC EXCEPTION  ", ENDS[MathUtils::getRandomInt(0, 2)]));
}

void mailPushToken() {
    const std::string& token = Reminders::getPushDeviceToken();
    // Without a token there is nothing to send, so no mail is opened.
    if (!token.empty())
        global<platform::Links>()->open(platform::mailUrl(
            Config::CONFIG().supportAddress, "Token for Firebase AB-test", join("Device Token:\n", token)));
}

// Leaves a warning on the server without disturbing the game, unlike the error and the crash.
void logWarning() { app()->parseDB->saveWarning("Cheat.Warning", "QACheatsDialog.onTestLogWarning"); }

}  // namespace

void QACheatsDialog::createButtons() {
    // Taken once for both the label and the colour, so that the two agree.
    const bool isLow = DevicePerformance::isLow();
    createSimpleCheatButton("FPS", StatisticsOverlay::toggle,
                            StatisticsOverlay::isShown() ? COLOR_ON : COLOR_OFF);
    createSimpleCheatButton(
        isLow ? "Low Graphics" : "High Graphics",
        [] {
            constexpr int LOW = DevicePerformance::LOW, HIGH = DevicePerformance::HIGH;
            // Anything other than HIGH goes to HIGH, so a value between the two ends also lands on
            // a known one. The label stays as it was until the dialog is opened again.
            DevicePerformance::setValue(DevicePerformance::value() == HIGH ? LOW : HIGH);
        },
        isLow ? COLOR_OFF : COLOR_ON);
    addSeparator();
    createLevelButtons();
    addSeparator();
    createSimpleCheatButton("Random Error", raiseAnyError);
    // Ends the process at once, with no exception for the game to catch and no saving on the way.
    createSimpleCheatButton("Crashlytics Crash", std::abort);
    addNewColumn();
    createPreviews();
    createSimpleCheatButton("get ab-test token", mailPushToken);
    // A function that makes the dialog is handed over, not a finished dialog.
    createDialogButton("RewardAds Failed",
                       [] { return make<NoRewardedAdsDialog>(getText("not_got_booster_desc")); });
    createSimpleCheatButton("Log Warning", logWarning);
}

void QACheatsDialog::createLevelButtons() {
    // Starts from the player's current level. The steps change this copy alone, and appData() is
    // not touched by them.
    _level = appData()->levelNum;
    // The first two steps are made before the play button exists. That is fine because they reach
    // for it when pressed, and by then it has been set.
    const auto addStep = [this](std::string_view label, int by) {
        createSimpleCheatButton(label, [this, by] {
            // Held at 1 from below: from level 5, a step of -10 gives 1, not -5. There is no upper
            // limit here.
            _level = std::max(_level + by, 1);
            _play->txtWithShadow()->setText(join("Play ", _level));
        });
    };
    addStep("lvl - 10", -10);
    addStep("lvl - 1", -1);
    // The act reads the number at the press, so it plays what the label shows after any steps. The
    // dialog closes once the level has been asked for.
    _play = createSimpleCheatButton(join("Play ", _level), [this] {
        make<PreLevelPlayResolver>()->resolveAction({.levelNum = _level});
        onClose();
    });
    addStep("lvl + 1", 1);
    addStep("lvl + 10", 10);
}

void QACheatsDialog::createPreviews() {
    createDialogButton("Avatar Cheats", [] { return createCheatDialog("Avatars"); });
    addSeparator();
    createDialogButton("remove ads dg", [] { return make<NoAdsDialog>(); });
    createDialogButton("notification dg", [] { return make<PushNotificationsDialog>(); });
    // The update is shown by a controller, not a dialog, so it is run through the cheats object
    // instead of createDialogButton.
    createSimpleCheatButton("update dg", [] {
        app()->cheats->run(make<UpdateDialogController>(UpdateDialogController::FOR_DEVELOPERS));
    });
    createDialogButton("all levels done dg", [] { return make<AllLevelsDoneDialog>(); });
    // This and the next button open the same dialog; the text alone tells a failed purchase from a
    // cancelled one.
    createDialogButton("purch. failed dg",
                       [] { return make<PurchaseFailedDialog>(getText("purchase_failed_desc1")); });
    createDialogButton("purch. canceled dg",
                       [] { return make<PurchaseFailedDialog>(getText("purchase_failed_desc2")); });
    createDialogButton("change name dg", [] { return make<ChangeNameDialog>(); });
}

}  // namespace game
