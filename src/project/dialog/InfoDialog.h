/*
 * A notice that takes its text, layout and OK button from InfoWithIconDialog and changes just the
 * layer and the background.
 */
#pragma once
#include "project/dialog/InfoWithIconDialog.h"
#include "project/names/ui.h"
#include "teskFramework/util/ArtName.h"

namespace game {

/// A notice above everything else: screen->addDialog(make<InfoDialog>(getText(…)))
class InfoDialog : public InfoWithIconDialog {
public:
    using InfoWithIconDialog::InfoWithIconDialog;

    Group* preferredLayer() const override;

protected:
    // Still open to subclasses: NoInternetDialog picks another background.
    StaticMovieName getDialogBackName() const override { return ui::info_bgMc; }
};

}  // namespace game
