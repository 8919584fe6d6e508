#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: shows the sale again, with all its packs.
class StorySaleCheatDialog : public SpecialCheatDialog {
public:
    StorySaleCheatDialog() : SpecialCheatDialog("StorySale") {}

private:
    void createButtons() override;
};

}  // namespace game
