#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: leaps to levels at which the streak can be tried.
class StreakCheatDialog : public SpecialCheatDialog {
public:
    StreakCheatDialog() : SpecialCheatDialog("Music Box") {}

private:
    void createButtons() override;
    static void winUpTo(int levelNum);
};

}  // namespace game
