#pragma once
#include "game/kit/flows/BaseViewController.h"

namespace game {

class Dialog;
class Screen;

/// A step that shows a dialog, and completes when that is closed.
class BaseDialogViewController : public BaseViewController {
public:
    /// Leaves its dialogs to the screen, the open ones and those that wait.
    void dispose() override;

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

    Ref<Dialog> _dialog;
};

}  // namespace game
