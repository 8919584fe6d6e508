#pragma once
#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/texts/Language.h"

namespace game {

/// Not built yet: invites the player to connect to the social network.
class FacebookDialog : public FrondelDialog {
    DialogLook look() const override { return {.frame = TITLED_FRAME, .title = getText("facebook_title")}; }
    void fill() override {
        addText(getText("facebook_title_desc"));
        addButton(FacebookLargeButton, {.text = getText("connect")}, on<&FacebookDialog::connect>(this));
    }
    void connect() {
        if (app()->fbManager) app()->fbManager->connectFacebook();
        forceClose();
    }
};

}  // namespace game
