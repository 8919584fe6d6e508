#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Asks whether to leave the game. The back key opens it.
class AndroidExitDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void quit();
};

}  // namespace game
