#pragma once
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: the race's state and clock.
class CompetitionCheatDialog : public SpecialCheatDialog {
public:
    CompetitionCheatDialog() : SpecialCheatDialog("Competition") {}

private:
    void createButtons() override;
    static void tell();
    static void tellTarget();
    void winLevels(bool hasAllStars);
};

/// And all dialogs of one race.
class CompetitionDialogsCheatDialog : public SpecialCheatDialog {
public:
    explicit CompetitionDialogsCheatDialog(const RaceLook& look)
        : SpecialCheatDialog(look.hasCoins() ? "Husky Dialogs" : "Slime Dialogs"), _look(look) {}

private:
    void createButtons() override;

    const RaceLook& _look;
};

}  // namespace game
