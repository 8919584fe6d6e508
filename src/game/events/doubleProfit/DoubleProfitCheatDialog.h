#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: the only way to the dialog.
class DoubleProfitCheatDialog : public SpecialCheatDialog {
public:
    DoubleProfitCheatDialog() : SpecialCheatDialog("Double Profit") {}

private:
    void createButtons() override;
};

}  // namespace game
