/*
 * Shows the level map with one button, which leads to the first level not yet done. The label is
 * fixed when the screen is added, while a press works out the level afresh.
 */
#include "project/screen/levelPack/LevelPack.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/app/Main.h"
#include "project/buttons/newButtons/LargeButton.h"
#include "project/managers/levels/PreLevelPlayResolver.h"
#include "project/sound/Sounds.h"
#include "teskFramework/sound/MusicManager.h"
#include "teskFramework/sound/SoundManager.h"

namespace game {

void LevelPack::add() {
    Screen::add();
    createBackGround();
    createSnow();
    app()->mus->playLoop(MenuS);
    // With 7 levels done the button shows 8.
    const std::string text = join(getText("level_num"), " ", appData()->maxDoneLevel() + 1);
    auto* button = LargeButton::create(GreenLargeButton, {.text = text}, on<&LevelPack::playNextLevel>(this));
    button->setPosition(Main::stageWidth() / 2, Main::stageHeight() / 2);
    addChild(button, ANIMATED);
}

void LevelPack::playNextLevel() {
    app()->snd->playSound(ClickS);
    // Set before the resolver runs, as the resolver's data is filled from it.
    appData()->levelNum = appData()->maxDoneLevel() + 1;
    make<PreLevelPlayResolver>()->resolveAction(
        {.levelNum = appData()->levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
}

}  // namespace game
