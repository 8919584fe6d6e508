#pragma once
#include "project/dialog/InfoWithIconDialog.h"

namespace game {

/// A notice above everything else: screen->addDialog(make<InfoDialog>(getText(…)))
class InfoDialog : public InfoWithIconDialog {
public:
    using InfoWithIconDialog::InfoWithIconDialog;

    Group* preferredLayer() const override;

protected:
    std::string_view getDialogBackName() const override { return "info_bgMc"; }
};

}  // namespace game
