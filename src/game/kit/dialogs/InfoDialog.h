#pragma once
#include "game/kit/dialogs/InfoWithIconDialog.h"

namespace game {

/// A notice above everything else:     showDialog<InfoDialog>(this, getText(…));
class InfoDialog : public InfoWithIconDialog {
public:
    /// One with a picture has a frame that leaves room for it.
    explicit InfoDialog(std::string_view text, const DialogFrame& frame = INFO_FRAME)
        : InfoWithIconDialog(text), _noticeFrame(frame) {}

protected:
    DialogLook look() const override {
        return {.frame = _noticeFrame, .closedBy = ClosedBy::BACK_KEY, .layer = DialogLayer::SUPER_DIALOG};
    }

private:
    DialogFrame _noticeFrame;
};

}  // namespace game
