#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: moves the season on, and opens each of its dialogs.
class SeasonPassCheatsDialog : public SpecialCheatDialog {
public:
    SeasonPassCheatsDialog() : SpecialCheatDialog("Season Pass") {}

private:
    void createButtons() override;
    double getButtonWidth() const override { return 290; }
    void createTimeButtons();
    void createPointButtons();
    void createStateButtons();
    void createDialogButtons();
    LargeButton* createLogsButton();
};

}  // namespace game
