#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For testers: plays any level, shows what is hard to come by, and breaks the game on purpose.
class QACheatsDialog : public SpecialCheatDialog {
public:
    QACheatsDialog() : SpecialCheatDialog("QA Cheats") {}

private:
    void createButtons() override;
    void createLevelButtons();
    void createPreviews();

    Ref<LargeButton> _play;
    int _level = 0;  // the one that runs keeps its number until another is played
};

}  // namespace game
