/*
 * Supplies the steps that the deletion flows share: a question with two answers, a message with a
 * sequel, and the end of the program, which also completes the flow.
 */
#include "game/profile/deletion/AccountDeletionSteps.h"

#include "platform/App.h"

namespace game {

void AccountDeletionSteps::ask(const DeletionQuestion& question, Callback<> onAction, Callback<> onCancel) {
    auto* dialog = showDialog<AccountDeletionInfoDialog>(this, question);
    listen(dialog->actionButtonClicked, [onAction] { onAction(); });
    listen(dialog->cancelButtonClicked, [onCancel] { onCancel(); });
}

void AccountDeletionSteps::tell(Dialog* dialog, Callback<> then) {
    // Listened to before the dialog is shown, so that its removal can't be missed.
    listen(dialog->removeEvent, [then] { then(); });
    showDialog(this, dialog);
}

void AccountDeletionSteps::terminateApp() {
    constexpr double SECONDS = 1;
    // complete() doesn't wait for this second; the flow is over before the program is.
    if (auto* program = global<platform::App>(); program->canTerminate()) program->terminateAfter(SECONDS);
    complete();
}

}  // namespace game
