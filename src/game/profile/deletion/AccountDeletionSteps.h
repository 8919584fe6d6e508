#pragma once
#include "game/kit/flows/BaseViewController.h"
#include "game/profile/deletion/AccountDeletionDialogs.h"

namespace game {

/// What the two flows of a deletion are made of.
class AccountDeletionSteps : public BaseViewController {
protected:
    void ask(const DeletionQuestion& question, Callback<> onAction, Callback<> onCancel);
    /// `then` follows when the dialog has gone.
    void tell(Dialog* dialog, Callback<> then);
    /// Where the device doesn't let a program end itself, only the flow ends.
    void terminateApp();
};

}  // namespace game
