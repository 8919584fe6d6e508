#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: pretends that the player was away, and opens the gift.
class WelcomeBackCheatDialog : public SpecialCheatDialog {
public:
    WelcomeBackCheatDialog() : SpecialCheatDialog("Welcome Back") {}

private:
    void createButtons() override;
    void setPrevPlayDate(Date date);
    void showDate();

    Ref<SmartTextField> _date;
};

}  // namespace game
