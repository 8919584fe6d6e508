#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: each step of the chest.
class LevelUpCheatDialog : public SpecialCheatDialog {
public:
    LevelUpCheatDialog() : SpecialCheatDialog("Level Up") {}

private:
    void createButtons() override;
    static void winAllBut(int levels);
    static void passTime(int hours);
};

}  // namespace game
