#pragma once
#include "game/kit/flows/BaseViewController.h"

namespace game {

class Dialog;
class Screen;

/// A step that shows a dialog, and completes when that is closed. When it is disposed, it leaves its dialogs
/// to the screen, the open ones and those that wait.
class BaseDialogViewController : public BaseViewController {
protected:
    /// Most steps make their dialog here, and show it in `onStart`.
    virtual Ref<Dialog> createDialog() { return nullptr; }
    void addDialog(Dialog* dialog);
    /// Shows it when the screen lets dialogs open by themselves. Should that never come, the step waits until
    /// it is disposed.
    void addDialogToQueue(Dialog* dialog, bool insertAtBeginning = false);
    virtual void onDialogRemoved(Object* dialog);

    static Screen* currentScreen();

private:
    class WaitingDialog;
};

}  // namespace game
