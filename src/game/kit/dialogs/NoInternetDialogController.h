#pragma once
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

/// A step that tells the player that the network can't be reached.
class NoInternetDialogController : public BaseDialogViewController {
protected:
    void onStart() override { addDialog(createDialog()); }
    Ref<Dialog> createDialog() override { return make<NoInternetDialog>(); }
};

}  // namespace game
