#include "game/kit/flows/BaseDialogViewController.h"

#include "game/app/Application.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

/// A dialog in a screen's queue. It belongs to that screen, which ends it if its turn never comes.
class BaseDialogViewController::WaitingDialog : public Object, public IDisposable {
public:
    WaitingDialog(BaseDialogViewController* step, Dialog* dialog) : _step(step), _dialog(dialog) {}

    bool show() {
        const auto dialog = std::exchange(_dialog, nullptr);
        if (!dialog || dialog->isDisposed()) return false;
        if (_step && !_step->isDisposed())
            _step->addDialog(dialog);
        else
            currentScreen()->addDialog(dialog);
        return true;
    }

    void dispose() override { _dialog = free(_dialog); }
    bool isDisposed() const override { return !_dialog; }

private:
    Weak<BaseDialogViewController> _step;
    Ref<Dialog> _dialog;
};

Screen* BaseDialogViewController::currentScreen() { return app()->screenManager->currentScreen; }

void BaseDialogViewController::addDialog(Dialog* dialog) {
    // Before the screen's own listener: the step ends while the dialog is still there.
    listen(dialog->removeEvent, on<&BaseDialogViewController::onDialogRemoved>(this));
    showDialog(this, dialog);
}

void BaseDialogViewController::addDialogToQueue(Dialog* dialog, bool insertAtBeginning) {
    if (!currentScreen()) return addDialog(dialog);
    WaitingDialog* waiting = make<WaitingDialog>(this, dialog);
    currentScreen()->addToDisposables(waiting);
    currentScreen()->addDialogQueue(on<&WaitingDialog::show>(waiting), insertAtBeginning);
}

void BaseDialogViewController::onDialogRemoved(Object* dialog) {
    if (!dialog) return;  // it went on its own way before
    stopListening(static_cast<Dialog*>(dialog)->removeEvent);
    complete();
}

}  // namespace game
