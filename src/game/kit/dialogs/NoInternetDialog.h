/*
 * Sets the notice's text and frame, and draws an icon whose negative y starts above the panel's
 * upper edge.
 */
#pragma once
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/texts/Language.h"
#include "game/names/ui.h"

namespace game {

/// The network can't be reached.
class NoInternetDialog : public InfoDialog {
public:
    NoInternetDialog() : InfoDialog(getText("no_internet"), POP_UP_FRAME) {}

protected:
    void createIcon() override { drawGraphics(ui::internet_icon)->setPosition(468, -30); }
};

}  // namespace game
