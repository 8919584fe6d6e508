/*
 * Ties a step to the life of one dialog: the step shows it on the current screen, at once or
 * through the screen's queue, and completes when the dialog reports its removal.
 */
#include "project/abstract/viewControllers/BaseDialogViewController.h"

#include "project/app/Application.h"
#include "project/dialog/Dialog.h"
#include "project/screen/Screen.h"
#include "project/screen/ScreenManager.h"

namespace game {

Application* BaseDialogViewController::app() { return Application::instance(); }
Screen* BaseDialogViewController::currentScreen() { return app()->screenManager->currentScreen; }

void BaseDialogViewController::addDialog(Dialog* dialog) {
    // Before the screen's own listener: the step ends while the dialog is still there.
    dialog->removeEvent.addListener(on<&BaseDialogViewController::onDialogRemoved>(this));
    currentScreen()->addDialog(dialog);
    _dialog = dialog;
}

void BaseDialogViewController::addDialogToQueue(Dialog* dialog, bool insertAtBeginning) {
    _waitingDialog = dialog;
    currentScreen()->addDialogQueue(on<&BaseDialogViewController::showWaitingDialog>(this),
                                    insertAtBeginning);
}

// The screen's queue calls this when it is the dialog's turn. The field is emptied first, so a
// dialog is shown once; false means that none was waiting, as after `dispose`.
bool BaseDialogViewController::showWaitingDialog() {
    const auto dialog = std::exchange(_waitingDialog, nullptr);
    if (dialog) addDialog(dialog);
    return dialog;
}

void BaseDialogViewController::onDialogRemoved(Object* dialog) {
    if (!dialog) return;  // it went on its own way before
    static_cast<Dialog*>(dialog)->removeEvent.removeListener(
        on<&BaseDialogViewController::onDialogRemoved>(this));
    complete();
}

void BaseDialogViewController::dispose() {
    // The queue holds only a callback, so a dialog that was never shown has to be destroyed here.
    // One that is open merely loses its listener.
    if (const auto dialog = std::exchange(_waitingDialog, nullptr)) dialog->destroy();
    if (const auto dialog = std::exchange(_dialog, nullptr))
        dialog->removeEvent.removeListener(on<&BaseDialogViewController::onDialogRemoved>(this));
    BaseViewController::dispose();
}

}  // namespace game
