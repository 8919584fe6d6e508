#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The run is over, and the house freezes again. The only way leads to the map.
class ExpeditionEndedDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void onClose() override;

    Hold _decision;
};

}  // namespace game
