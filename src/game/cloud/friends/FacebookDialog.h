#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Invites the player to connect to the social network, and shows the diamonds that the first time brings.
class FacebookDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void addGift(Point place);
    void connect();
};

}  // namespace game
