#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Not built yet: all products, for the store's reviewer.
class ReviewIAPsCheatDialog : public FrondelDialog {
    DialogLook look() const override { return {.frame = TITLED_FRAME, .title = "Review IAPs"}; }
};

}  // namespace game
