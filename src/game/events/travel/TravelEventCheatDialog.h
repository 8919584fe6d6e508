#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

/// For developers.
namespace game {

/// Opens what would take days.
class TravelEventCheatDialog : public SpecialCheatDialog {
public:
    TravelEventCheatDialog() : SpecialCheatDialog("Travel Event") {}

private:
    void createButtons() override;
    void createPlaceButtons();
};

/// Stops the event's clock some days after its start.
class TravelChangeLocationDialog : public SpecialCheatDialog {
public:
    TravelChangeLocationDialog() : SpecialCheatDialog("Change location") {}

private:
    void createButtons() override;
};

}  // namespace game
