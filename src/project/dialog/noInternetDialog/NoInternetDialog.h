#pragma once
#include "project/dialog/InfoDialog.h"

namespace game {

/// The network can't be reached.
class NoInternetDialog : public InfoDialog {
public:
    NoInternetDialog() : InfoDialog(getText("no_internet")) {}

protected:
    std::string_view getDialogBackName() const override { return "ui_popUp_bgMc"; }
    void createIcon() override;
};

}  // namespace game
