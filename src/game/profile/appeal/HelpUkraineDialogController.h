#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

/// Shows the appeal, notes that the player has seen it, and logs what came of it.
class HelpUkraineDialogController : public BaseDialogViewController {
public:
    /// It is switched on, and hasn't been seen.
    static bool isDue();

private:
    void onStart() override;
    void onHelpClicked();
    void onCompleted() override;

    bool _wasButtonUsed = false;
};

}  // namespace game
