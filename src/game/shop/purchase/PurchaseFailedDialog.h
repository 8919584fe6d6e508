#pragma once
#include "game/kit/dialogs/InfoDialog.h"
#include "game/shop/names/ui.h"

namespace game {

/// Tells why nothing was bought.
class PurchaseFailedDialog : public InfoDialog {
public:
    explicit PurchaseFailedDialog(std::string_view text)
        : InfoDialog(text, {ui::ui_popUp2_bgMc, 1076, 578}) {}

protected:
    void createText() override { addText(_text, {.y = 300, .height = 260}); }
    void createIcon() override {
        drawGraphics(ui::purchase_icon)->setPosition(middle().x, 10);
        align();
    }
};

}  // namespace game
