#pragma once
#include "game/profile/settings/TypingDialog.h"

namespace game {

/// Asks for the name that other players see.
class ChangeNameDialog : public TypingDialog {
public:
    /// It is saved here by then; the server hasn't answered yet.
    EventSender<> onNameChangeConfirmed{this};

protected:
    std::string title() const override { return getText("your_name_is"); }
    std::string firstText() const override;
    void onEntered(const std::string& text) override;
};

}  // namespace game
