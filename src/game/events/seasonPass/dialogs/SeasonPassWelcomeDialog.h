#pragma once
#include "game/events/seasonPass/dialogs/PassDialog.h"

namespace game {

/// Opens a season for the player: from then on his coins count. It leads to the ladder.
class SeasonPassWelcomeDialog : public PassDialog {
public:
    using PassDialog::PassDialog;

private:
    DialogLook look() const override;
    void fill() override;
    void goOn();
};

}  // namespace game
