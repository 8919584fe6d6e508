#include "game/map/LevelPack.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/texts/Language.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/names/Sounds.h"

namespace game {

void LevelPack::add() {
    Screen::add();
    createBackGround();
    createSnow();
    app()->mus->playLoop(MenuS);
    const std::string text = join(getText("level_num"), " ", appData()->maxDoneLevel() + 1);
    auto* button = LargeButton::create(GreenLargeButton, {.text = text}, on<&LevelPack::playNextLevel>(this));
    button->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    addChild(button, ANIMATED);
}

void LevelPack::playNextLevel() {
    playSound(ClickS);
    appData()->levelNum = appData()->maxDoneLevel() + 1;
    make<PreLevelPlayResolver>()->resolveAction(
        {.levelNum = appData()->levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
}

}  // namespace game
