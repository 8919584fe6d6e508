#pragma once
#include "game/kit/dialogs/InfoWithIconDialog.h"

namespace game {

/// A notice above everything else:     showDialog<InfoDialog>(this, getText(…));
class InfoDialog : public InfoWithIconDialog {
public:
    using InfoWithIconDialog::InfoWithIconDialog;

protected:
    DialogLook look() const override {
        return {.frame = INFO_FRAME, .closedBy = ClosedBy::BACK_KEY, .layer = DialogLayer::SUPER_DIALOG};
    }
};

}  // namespace game
