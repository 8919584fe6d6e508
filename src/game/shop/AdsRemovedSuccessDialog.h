#pragma once
#include "game/kit/dialogs/InfoDialog.h"

namespace game {

/// Not built yet: thanks the player: there are no adverts any more.
class AdsRemovedSuccessDialog : public InfoDialog {
public:
    AdsRemovedSuccessDialog(std::string_view title, std::string_view text)
        : InfoDialog(join(title, "\n", text)), title(title), text(text) {}

    const std::string title, text;
};

}  // namespace game
