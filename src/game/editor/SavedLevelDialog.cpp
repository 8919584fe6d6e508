/*
 * Shows how a save ended for one second, or for three if the result begins with "error", and then
 * asks for its own removal. destroy() reports the saving as finished, however the dialog comes to
 * its end.
 */
#include "game/editor/SavedLevelDialog.h"

#include "game/editor/server/EditorApplication.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void SavedLevelDialog::onOpened() {
    constexpr double LEAST_WIDTH = 480, MARGIN = 40, HEIGHT = 112, SECONDS = 1, SECONDS_TO_READ = 3;
    const bool isLost = _result.starts_with("error");
    const Point middle{DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2};
    SmartTextField* text =
        makeTextAround(middle, isLost ? _result : "The level was saved", 48,
                       {.color = 0xFFFF99, .maxWidth = DeviceInfo::stageWidth() - 2 * MARGIN});
    // Needs the finished text for its width: 600 gives 680, while 300 gives the least, 480.
    Quad* ground =
        content()->addChild(make<Quad>(std::max(LEAST_WIDTH, text->width() + 2 * MARGIN), HEIGHT, 0));
    ground->alignPivot();
    ground->setPosition(middle);
    content()->addChild(text);
    after(isLost ? SECONDS_TO_READ : SECONDS, [this] { removeEvent.dispatch(); });
}

void SavedLevelDialog::destroy() {
    editorApp()->dataBaseManager->finishSaving();
    Dialog::destroy();
}

}  // namespace game
