#pragma once
#include "game/kit/dialogs/InfoWithIconDialog.h"
#include "game/kit/texts/Language.h"

namespace game {

/// The network can't be reached.
class NoInternetDialog : public InfoWithIconDialog {
public:
    NoInternetDialog() : InfoWithIconDialog(getText("no_internet")) {}

protected:
    DialogLook look() const override {
        return {.frame = POP_UP_FRAME, .closedBy = ClosedBy::BACK_KEY, .layer = DialogLayer::SUPER_DIALOG};
    }
    void createIcon() override { drawGraphics(ui::internet_icon)->setPosition(468, -30); }
};

}  // namespace game
