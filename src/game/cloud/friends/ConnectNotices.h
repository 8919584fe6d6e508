/*
 * Notices that tell how connecting or leaving an account went. The base class does the drawing and
 * closing, and the structs after it only choose the text, the frame and what follows the closing.
 * Where the account has changed the map is rebuilt, and after a failure it stays.
 */
#pragma once
#include "game/cloud/names/ui.h"
#include "game/kit/dialogs/InfoWithIconDialog.h"

namespace game {

/// Tells how connecting an account has gone, or leaving it.
class ConnectNotice : public InfoWithIconDialog {
protected:
    /// With another account the map has other friends, and perhaps other stars.
    enum AfterOk { CLOSES, REBUILDS_MAP };
    // The text is looked up here, so the language must be ready first: FbManager asks
    // Language::isInited() before it shows one.
    ConnectNotice(TextKey text, StaticMovieName frame, AfterOk afterOk)
        : InfoWithIconDialog(getText(text)), _frame(frame), _afterOk(afterOk) {}

    DialogLook look() const override {
        return {.frame = {_frame, 1076, 578}, .closedBy = ClosedBy::BACK_KEY};
    }
    void createText() override { addText(_text, {.y = 305, .width = 912, .height = 234}); }
    void onClose() override;

private:
    // Set only after the base constructor has run, so look() can't serve that constructor.
    StaticMovieName _frame;
    AfterOk _afterOk;
};

// Of the social network.

struct FacebookConnectSuccessDialog : ConnectNotice {
    FacebookConnectSuccessDialog()
        : ConnectNotice("connect_facebook_desc"_text, ui::ui_popUpFb_bgMc, REBUILDS_MAP) {}
};
struct FacebookConnectFailedDialog : ConnectNotice {
    FacebookConnectFailedDialog()
        : ConnectNotice("connect_facebook_desc_2"_text, ui::ui_popUpFb2_bgMc, CLOSES) {}
};
// Shares its frame with the failure notice, but here the account did change, so the map is
// rebuilt.
struct FacebookLogOutSuccessDialog : ConnectNotice {
    FacebookLogOutSuccessDialog()
        : ConnectNotice("facebook_logout_desc"_text, ui::ui_popUpFb2_bgMc, REBUILDS_MAP) {}
};

// Of the device's own account.

struct AppleSuccessConnectDialog : ConnectNotice {
    AppleSuccessConnectDialog()
        : ConnectNotice("apple_sign_in_login"_text, ui::ui_popUpAp_bgMc, REBUILDS_MAP) {}
};
struct AppleConnectErrorDialog : ConnectNotice {
    AppleConnectErrorDialog()
        : ConnectNotice("apple_sign_in_not_connected"_text, ui::ui_popUpAp2_bgMc, CLOSES) {}
};
struct AppleSuccessDisconnectDialog : ConnectNotice {
    AppleSuccessDisconnectDialog()
        : ConnectNotice("apple_sign_in_logout"_text, ui::ui_popUpAp2_bgMc, REBUILDS_MAP) {}
};

}  // namespace game
