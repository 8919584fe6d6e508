#include "game/map/strip/LevelPackButton.h"

#include "game/app/AppData.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/sound/SoundManager.h"
#include "game/map/strip/LevelPosData.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/PreLevelDialog.h"

namespace game {

void LevelPackButton::build() {
    Pressable::build();
    setName(join("level ", levelNum));
    _face = make<LevelIconView>(levelNum);
    addChild(_face->content());
    setScale(LevelPosData::buttonScale());
    _motion = PressMotion(this);
    addListener();
    setEnabled(_face->state() >= LevelIconView::DONE);
}

void LevelPackButton::press() {
    const double swing = 0.1 / LevelPosData::buttonScale();
    _motion.begin();
    _motion.bounce({1 - swing, 1 - swing}, {1 + swing, 1 + swing});
}

void LevelPackButton::tap() {
    if (screen()->isHaveDialogByClass<PreLevelDialog>() || !lockScreen()) return;  // a second finger
    playSound(ClickS);
    appData()->levelNum = levelNum;
    appData()->arePlayableLevel = true;
    showDialog<PreLevelDialog>(this,
                               PreLevelData{.levelNum = levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
    opened.dispatch();
}

}  // namespace game
