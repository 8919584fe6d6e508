#pragma once
#include "core/Context.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Not built yet: the base of offers. They lie above the diamond counter, and keep clear of the banner.
class ShopDiscountsDialogBase : public FrondelDialog {
protected:
    DialogLook look() const override {
        return {.frame = POP_UP_FRAME,
                .layer = DialogLayer::SUPER_DIALOG,
                .lift = global<IBanner>()->adHeight() / 2};
    }
};

}  // namespace game
