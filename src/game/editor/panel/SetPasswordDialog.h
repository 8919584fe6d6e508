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

/// Whoever works as "production" is asked for the level password first, and told when it is wrong. For all
/// others it is granted at once.
void askForLevelPassword(Owner* asker, Callback<> granted);

}  // namespace game
