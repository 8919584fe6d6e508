/*
 * Declares the developers' main page and the three it opens, for dates, rooms and lives. They hold
 * no state: a press works on the expedition's manager, so its effect outlasts the dialog.
 */
#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

/// For developers.
namespace game {

/// Begins and ends runs, opens every dialog, and leads to three pages more.
class ExpeditionCheatDialog : public SpecialCheatDialog {
public:
    ExpeditionCheatDialog() : SpecialCheatDialog("Expedition") {}

private:
    void createButtons() override;
    void createDialogButtons();
    // The id is the one stored as the run's currentIterationId; name and color serve the button
    // alone.
    void addHouse(std::string_view name, int id, uint32_t color);
};

class ExpeditionTimeCheatDialog : public SpecialCheatDialog {
public:
    ExpeditionTimeCheatDialog() : SpecialCheatDialog("Time cheats") {}

private:
    void createButtons() override;
};

class ExpeditionMapCheatDialog : public SpecialCheatDialog {
public:
    ExpeditionMapCheatDialog() : SpecialCheatDialog("Map Cheats") {}

private:
    void createButtons() override;
};

class ExpeditionLifeCheatDialog : public SpecialCheatDialog {
public:
    ExpeditionLifeCheatDialog() : SpecialCheatDialog("Life Cheats") {}

private:
    void createButtons() override;
};

}  // namespace game
