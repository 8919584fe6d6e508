#pragma once
#include "game/kit/dialogs/InfoWithIconDialog.h"
#include "game/names/ArtName.h"
#include "game/names/ui.h"

namespace game {

/// A notice above everything else: screen->addDialog(make<InfoDialog>(getText(…)))
class InfoDialog : public InfoWithIconDialog {
public:
    using InfoWithIconDialog::InfoWithIconDialog;

    Group* preferredLayer() const override;

protected:
    StaticMovieName getDialogBackName() const override { return ui::info_bgMc; }
};

}  // namespace game
