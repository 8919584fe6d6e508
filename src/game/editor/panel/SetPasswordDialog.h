#pragma once
#include "game/profile/settings/TypingDialog.h"

namespace game {

/// Guards the levels that players get.
class SetPasswordDialog : public TypingDialog {
public:
    EventSender<std::string> onSetInputText{this};

protected:
    std::string title() const override { return "Enter PASSWORD"; }
    std::string shown(const std::string& typed) const override {
        return std::string(lengthInUnits(typed), '*');
    }
    void onEntered(const std::string& text) override { onSetInputText.dispatch(text); }
};

/// For "production" the level password is asked first, and a wrong one is told. For all other accounts it is
/// granted at once.
void askForLevelPassword(Owner* asker, std::string_view account, Callback<> granted);

}  // namespace game
