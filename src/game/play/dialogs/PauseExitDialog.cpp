#include "game/play/dialogs/PauseExitDialog.h"

#include "game/analytics/AppsFlyerLogger.h"

namespace game {

void PauseExitDialog::fill() {
    createBadges();
    ask();
    closeAtTapsOutside();
    const LevelButton &stay = question().main, &leave = *question().other;
    addButton(leave.kind, withWords(leave, getText("yes")), on<&PauseExitDialog::onYes>(this));
    addChild(
        LargeButton::create(stay.kind, withWords(stay, getText("no")), on<&PauseExitDialog::onClose>(this)),
        ANIMATED);
}

void PauseExitDialog::ask() {
    createText("warning"_text, "restart_desc"_text);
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
