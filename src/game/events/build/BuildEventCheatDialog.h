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
    /// It leads back to where it was opened.
    void onRemove() override;
};

/// For the store's reviewer. Whoever has come farther, or has bought it, keeps what he has.
struct BuildEventForReviewer {
    static void begin();
    /// Without the event's pictures the store is asked at once.
    static void offer(std::string_view product);
};

/// Each of the four products, and the offer's own time.
class BuildEventExtensionCheatDialog : public SpecialCheatDialog {
public:
    BuildEventExtensionCheatDialog() : SpecialCheatDialog("Build Extension") {}

private:
    void createButtons() override;
};

}  // namespace game
