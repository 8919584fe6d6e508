#pragma once
#include "game/kit/dialogs/InfoDialog.h"

namespace game {

/// Tells why nothing was bought.
class PurchaseFailedDialog : public InfoDialog {
public:
    using InfoDialog::InfoDialog;

protected:
    DialogLook look() const override {
        return {.frame = {ui::ui_popUp2_bgMc, 1076, 578},
                .closedBy = ClosedBy::BACK_KEY,
                .layer = DialogLayer::SUPER_DIALOG};
    }
    void createText() override { addText(_text, {.y = 300, .height = 260}); }
    void createIcon() override {
        drawGraphics(ui::purchase_icon)->setPosition(middle().x, 10);
        align();
    }
};

}  // namespace game
