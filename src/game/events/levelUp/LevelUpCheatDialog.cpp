#include "game/events/levelUp/LevelUpCheatDialog.h"

#include <span>

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/events/levelUp/dialogs/LevelUpDialogs.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

/// As if the player had just come so far: the dialog leads on from there.
template <typename Dialog, LevelUpData::State STATE>
Ref<Dialog> makeIn() {
    LevelUpManager::getInstance()->change([](LevelUpCycle& cycle) {
        cycle.player.chestState = STATE;
        cycle.player.keyLevel = appData()->maxDoneLevel();
        cycle.player.keyShowTime = deviceTime();
    });
    return make<Dialog>();
}

}  // namespace

void LevelUpCheatDialog::createButtons() {
    createDialogButton("Welcome Dialog", [] { return make<LevelUpWelcomeDialog>(); });
    createDialogButton("Find Key Dialog", makeIn<LevelUpFindKeyDialog, LevelUpData::KEY_TO_FIND>);
    createDialogButton("Key Gone Dialog", [] { return make<LevelUpKeyGoneDialog>(); });
    createDialogButton("Open Dialog", makeIn<LevelUpChestOpenDialog, LevelUpData::TO_BE_OPENED>);
    createSimpleCheatButton("MaxDone - 10", [this] {
        winAllBut(10);
        forceClose();
    });
    for (const auto& [text, way] : {std::pair{"ChestLevel-", -1}, {"ChestLevel+", 1}})
        createSimpleCheatButton(text, [way = way] {
            LevelUpManager::getInstance()->change(
                [way](LevelUpCycle& cycle) { cycle.player.levelStartNum += way; });
        });
    createSimpleCheatButton("Clear", [] { LevelUpManager::getInstance()->clearProgress(); });
    addNewColumn();
    for (const int hours : {1, 5, 10, -1, -5, -10})
        createSimpleCheatButton(join(hours > 0 ? "+" : "", hours, std::abs(hours) == 1 ? " hour" : " hours"),
                                [hours] { passTime(hours); });
}

void LevelUpCheatDialog::winAllBut(int levels) {
    constexpr int ALL_STARS = 3;
    const int done = Config::LEVEL_COUNT - levels;
    std::ranges::fill(std::span(appData()->stars).first(done), ALL_STARS);
    appData()->setMaxDoneLevel(done);
    appData()->write();
}

/// The device's clock stays: all that has happened lies so much farther back.
void LevelUpCheatDialog::passTime(int hours) {
    LevelUpManager::getInstance()->change([hours](LevelUpCycle& cycle) {
        LevelUpData& player = cycle.player;
        for (Date* moment : {&player.chestOpenTime, &player.keyShowTime, &player.keyStartRestoreTime})
            *moment = *moment - hours * 1h;
    });
    LevelUpManager::getInstance()->refreshEventDataFromConfig();
}

}  // namespace game
