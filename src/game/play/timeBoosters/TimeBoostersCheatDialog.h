#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: gives and takes the boosters that come into a level, and opens their dialogs.
class TimeBoostersCheatDialog : public SpecialCheatDialog {
public:
    TimeBoostersCheatDialog() : SpecialCheatDialog("Time Boosters") {}

private:
    void createButtons() override;
    template <typename Make>
    void createOpeningButton(std::string_view label, Make make);
};

}  // namespace game
