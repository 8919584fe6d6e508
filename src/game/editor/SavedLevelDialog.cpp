#include "game/editor/SavedLevelDialog.h"

#include "engine/text/TextField.h"
#include "game/app/AppData.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextGetter.h"

namespace game {

void SavedLevelDialog::onOpened() {
    TextField* text = content()->addChild(make<TextField>(
        "The level was saved",
        TextFormat{.font = std::string(TextGetter::mainType), .size = 48, .color = 0xFFFF99}));
    text->alignPivot();
    text->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    after(1, [this] { removeEvent.dispatch(); });
}

void SavedLevelDialog::destroy() {
    appData()->savingProcess = false;
    Dialog::destroy();
}

}  // namespace game
