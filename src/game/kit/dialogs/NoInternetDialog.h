#pragma once
#include "game/kit/dialogs/InfoDialog.h"
#include "game/names/ArtName.h"
#include "game/names/ui.h"

namespace game {

/// The network can't be reached.
class NoInternetDialog : public InfoDialog {
public:
    NoInternetDialog() : InfoDialog(getText("no_internet")) {}

protected:
    StaticMovieName getDialogBackName() const override { return ui::ui_popUp_bgMc; }
    void createIcon() override;
};

}  // namespace game
