#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The base of the questions whether to leave a level. What would be left behind stands on its upper edge.
class ExitLevelDialogBase : public FrondelDialog {
protected:
    static constexpr double BUTTONS_Y = 572;

    DialogLook look() const override;
    /// Whether there are any.
    bool createBadges();
    void createText(TextKey title, TextKey message);
};

}  // namespace game
