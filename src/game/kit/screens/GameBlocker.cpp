/*
 * Puts a looping movie and a stage-sized picture on the layer of the topmost dialogs, and takes
 * both away on demand or after a set time. `_back` also marks that a block is up. `createBlock`
 * and `destroyBlock` may be called in any order, as each first looks at what is there.
 */
#include "game/kit/screens/GameBlocker.h"

#include "frondel/Movie.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double SCALE_ON_PHONES = 1.27;
constexpr double SHADE = 0.56;  // as dark as the picture, for as long as that isn't loaded

}  // namespace

void GameBlocker::createBlock(bool autoRemoveBlock, double blockTimeSec) {
    // A new block replaces the old one together with its timer, which could otherwise end the new
    // one too early. Listeners hear of the old one's end.
    if (_back) destroyBlock();
    addMovie();
    addBack();
    if (autoRemoveBlock) after(blockTimeSec, on<&GameBlocker::destroyBlock>(this));
}

void GameBlocker::addMovie() {
    // Without the library there is no movie, but the cover still comes.
    if (!app()->uiLib) return;
    _movie = ImageUtil::createLoopPlayMovie(ui::adsLoading, app()->uiLib);
    _movie->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    _movie->setScale(DeviceInfo::isPhone() ? SCALE_ON_PHONES : 1);
    appLayers()->superDialog->addChild(_movie);
    globalClock()->add(_movie);
}

void GameBlocker::addBack() {
    Texture* black = uiAtlas() ? uiAtlas()->texture(ui::blackBack) : nullptr;
    _back = black ? make<Image>(black) : Ref<Image>(make<Quad>(1, 1, 0));
    if (!black) _back->setAlpha(SHADE);
    _back->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    appLayers()->superDialog->addChild(_back);
}

void GameBlocker::destroyBlock() {
    onDestroyEvent.dispatch();
    removeAllDelayedCalls();
    // The member is emptied first, so a second call finds nothing to remove.
    if (const auto back = std::exchange(_back, nullptr)) back->removeFromParent();
    if (const auto movie = std::exchange(_movie, nullptr)) {
        movie->removeFromParent();
        movie->dispose();
    }
}

}  // namespace game
