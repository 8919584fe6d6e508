/*
 * A ready-made notice with a fixed text and an icon. It stays on InfoDialog's layer but returns to
 * the background of InfoWithIconDialog.
 */
#pragma once
#include "project/dialog/InfoDialog.h"
#include "project/names/ui.h"
#include "teskFramework/util/ArtName.h"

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
