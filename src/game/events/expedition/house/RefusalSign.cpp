#include "game/events/expedition/house/RefusalSign.h"

#include "game/app/AppLayers.h"
#include "game/events/expedition/dialogs/ExpeditionDialogs.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr Point BOARD{630, 238}, WORDS{315, 108};
constexpr double ENTRANCE = 0.3, STAYS = 2, LEAVING = 0.15, SLIDE = 100;

}  // namespace

/// Near an edge of the screen it moves aside, and goes on pointing.
void RefusalSign::build() {
    constexpr double MARGIN = 24, CORNER = 80;
    QuickView::build();
    _libraryDefault = expeditionLibrary();
    _atlasDefault = expeditionAtlas();
    appLayers()->diamonds->addChild(content());
    content()->setTouchable(false);
    const double x = std::clamp(_point.x - BOARD.x / 2, MARGIN, DeviceInfo::stageWidth() - MARGIN - BOARD.x);
    drawGraphics(expedition::bg_beige_popup_container);
    Node* pointer = drawGraphics(expedition::popup_el6);
    pointer->alignPivot(Align::CENTER, Align::START);
    pointer->setPosition(std::clamp(_point.x - x, CORNER, BOARD.x - CORNER), BOARD.y - 8);
    addChild(makeTextAround(WORDS, getText("expedition_popup_cube_blocked"), 64,
                            {.color = ICE_BROWN, .box = {540, 170}}));

    const double y = _point.y - BOARD.y - pointer->height();
    content()->setPosition(x, y + SLIDE);
    content()->setAlpha(0);
    tween(content(), ENTRANCE).to(ALPHA, 1).to(Y, y).ease("easeOutBack");
    after(STAYS, [=, this] {
        tween(content(), LEAVING).to(ALPHA, 0).to(Y, y - SLIDE).onComplete(on<&View::destroy>(this));
    });
}

}  // namespace game
