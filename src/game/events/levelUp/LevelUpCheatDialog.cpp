#include "game/events/levelUp/LevelUpCheatDialog.h"

#include "game/events/levelUp/dialogs/LevelUpDialogs.h"

namespace game {

void LevelUpCheatDialog::createButtons() {
    createDialogButton("Welcome Dialog", [] { return make<LevelUpWelcomeDialog>(); });
    createDialogButton("Find Key Dialog", [] { return make<LevelUpFindKeyDialog>(); });
    createDialogButton("Key Gone Dialog", [] { return make<LevelUpKeyGoneDialog>(); });
    createDialogButton("Open Dialog", [] { return make<LevelUpChestOpenDialog>(); });
    addNewColumn();
    for (const auto& [text, way] : {std::pair{"ChestLevel-", -1}, {"ChestLevel+", 1}})
        createSimpleCheatButton(text, [way = way] {
            LevelUpManager::getInstance()->change(
                [way](LevelUpCycle& cycle) { cycle.player.levelStartNum += way; });
        });
    createSimpleCheatButton("Clear", [] { LevelUpManager::getInstance()->clearProgress(); });
}

}  // namespace game
