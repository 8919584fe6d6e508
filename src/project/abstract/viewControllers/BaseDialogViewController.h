#pragma once
#include "project/abstract/viewControllers/BaseViewController.h"

namespace game {

class Application;
class Dialog;
class Screen;

/// A step that shows a dialog, and completes when that is closed.
class BaseDialogViewController : public BaseViewController {
public:
    /// Leaves the dialog open.
    void dispose() override;

protected:
    /// Most steps make their dialog here, and show it in `onStart`.
    virtual Ref<Dialog> createDialog() { return nullptr; }
    void addDialog(Dialog* dialog);
    virtual void onDialogRemoved(Object* dialog);

    static Screen* currentScreen();
    static Application* app();

private:
    Ref<Dialog> _dialog;
};

}  // namespace game
