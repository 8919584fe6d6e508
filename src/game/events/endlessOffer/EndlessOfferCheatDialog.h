#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: begins the chain anew.
class EndlessOfferCheatDialog : public SpecialCheatDialog {
public:
    EndlessOfferCheatDialog() : SpecialCheatDialog("Endless Offer") {}

private:
    void createButtons() override;
};

}  // namespace game
