#include "game/play/dialogs/PauseExitDialog.h"

#include "game/analytics/AppsFlyerLogger.h"

namespace game {

void PauseExitDialog::fill() {
    createBadges();
    ask();
    closeAtTapsOutside();
    addButton(RedLargeButton, {.x = 338, .y = BUTTONS_Y, .text = getText("yes"), .width = 320},
              on<&PauseExitDialog::onYes>(this));
    addChild(
        LargeButton::create(GreenLargeButton, {.x = 738, .y = BUTTONS_Y, .text = getText("no"), .width = 320},
                            on<&PauseExitDialog::onClose>(this)),
        ANIMATED);
}

void PauseExitDialog::ask() {
    createText("warning", "restart_desc");
    AppsFlyerLogger::logDialogView("pause_exit");
}

void PauseExitDialog::onYes() {
    _answered = lock();
    _confirmCallback();
    AppsFlyerLogger::logDialogAction("pause_exit", "exit_yes");
}

void PauseExitDialog::onClose() {
    if (isLocked()) return;
    AppsFlyerLogger::logDialogAction("pause_exit", "exit_no");
    ExitLevelDialogBase::onClose();
}

}  // namespace game
