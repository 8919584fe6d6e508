#pragma once
#include "game/play/dialogs/ExitLevelDialogBase.h"

namespace game {

/// Whether to leave a level from its pause. No, a tap beside it and the back key just close it.
class PauseExitDialog : public ExitLevelDialogBase {
public:
    PauseExitDialog() : ExitLevelDialogBase(&LevelLook::leave) {}

    /// Called once, at Yes. Who is told closes the dialog.
    void addConfirmCallback(Callback<> callback) { _confirmCallback = std::move(callback); }
    void removeThisDialog() { forceClose(); }

private:
    /// The words.
    virtual void ask();
    void fill() override;
    void onClose() override;
    void onYes();

    Callback<> _confirmCallback;
    Hold _answered;
};

}  // namespace game
