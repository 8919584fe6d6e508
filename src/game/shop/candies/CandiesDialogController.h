#pragma once
#include "game/app/saves/GiftData.h"
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

class CandiesDialog;

/// Trades candies for presents, as long as the dialog is open.
class CandiesDialogController : public BaseDialogViewController {
protected:
    void onStart() override;

private:
    void buy(Object* dialog, int index);

    Weak<CandiesDialog> _dialog;
};

}  // namespace game
