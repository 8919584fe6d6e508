#pragma once
#include "project/dialog/Dialog.h"

namespace game {

/// Thanks the player: there are no adverts any more.
class AdsRemovedSuccessDialog : public Dialog {
public:
    AdsRemovedSuccessDialog(std::string_view title, std::string_view text) : title(title), text(text) {}

    const std::string title, text;
};

}  // namespace game
