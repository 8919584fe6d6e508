#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

class AwesomeDealDialog;

/// Shows the awesome deal for as long as the server's clock allows. Without a deal it completes at once.
class AwesomeDealDialogController : public BaseDialogViewController {
private:
    void onStart() override;
    void onTimeReceived();

    Weak<AwesomeDealDialog> _dialog;  // its pictures are large, and go with it
};

}  // namespace game
