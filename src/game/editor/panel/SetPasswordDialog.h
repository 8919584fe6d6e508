#pragma once
#include "game/profile/settings/TypingDialog.h"

namespace game {

/// Guards the levels that players get. Whoever opens it compares what was entered.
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

}  // namespace game
