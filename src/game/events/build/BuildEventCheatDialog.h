#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

/// For developers.
namespace game {

/// Earns, finishes, forgets and opens what would take days.
class BuildEventCheatDialog : public SpecialCheatDialog {
public:
    BuildEventCheatDialog() : SpecialCheatDialog("Build Event") {}

private:
    void createButtons() override;
    void createCurrencyButtons();
    void createDialogButtons();
    void createProgressButtons();
    double getButtonWidth() const override { return 312; }
    /// Closes this dialog. `act` changes the record, which is saved; the location shows it.
    void addChange(std::string_view text, void (*act)(), uint32_t color = WHITE);
};

class BuildEventCheatLivesTime : public SpecialCheatDialog {
public:
    BuildEventCheatLivesTime() : SpecialCheatDialog("Build Life") {}

private:
    void createButtons() override;
};

/// Each of the four products, and the offer's own time.
class BuildEventExtensionCheatDialog : public SpecialCheatDialog {
public:
    BuildEventExtensionCheatDialog() : SpecialCheatDialog("Build Extension") {}

private:
    void createButtons() override;
};

}  // namespace game
