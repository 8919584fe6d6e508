#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Asks in the game's own words whether it may remind, before the device does. Whatever the answer is, the
/// player is left in peace for five days.
class PushNotificationsDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void allow();
};

}  // namespace game
