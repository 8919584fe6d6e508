#include "game/events/build/location/BuildPopUp.h"

#include "game/app/AppLayers.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/names/ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr double ROOM_ABOVE = 480;  // with less it hangs below its point
constexpr double STAYS = 2, SLIDE = 100, ENTRANCE = 0.3;
constexpr Point TEXT{254, 114}, BOX{390, 156};

}  // namespace

void BuildPopUp::build() {
    QuickView::build();
    appLayers()->diamonds->addChild(content());
    const bool isBelow = _point.y < ROOM_ABOVE;
    Node* panel = drawGraphics(buildUi::bg_beige_popup_container, {.library = buildUIAnimLib()});
    const Rectangle area = panel->bounds(content());
    Node* sign = drawGraphics(buildUi::beige_board_bg_el6, {.atlas = buildUIAtlas()});
    sign->alignPivot(Align::CENTER, Align::START);
    sign->setY(isBelow ? 4 : 220);
    if (isBelow) sign->setScaleY(-1);
    addChild(makeTextAround(TEXT, _text, 74, {.color = buildLook().bubbleText, .box = BOX}));
    placeAt(area.width, sign);

    const double y = isBelow ? _point.y + sign->height() : _point.y - area.height - sign->height();
    content()->setY(y + (isBelow ? -SLIDE : SLIDE));
    content()->setAlpha(0);
    tween(content(), ENTRANCE).to(ALPHA, 1).to(Y, y).ease("easeOutBack");
    after(STAYS, on<&View::destroy>(this));
}

/// Near an edge of the screen it moves aside, and its sign goes on pointing.
void BuildPopUp::placeAt(double panelWidth, Node* sign) {
    constexpr double MARGIN = 24, CORNER = 72;
    const double x =
        std::clamp(_point.x - panelWidth / 2, MARGIN, DeviceInfo::stageWidth() - MARGIN - panelWidth);
    content()->setX(x);
    sign->setX(std::clamp(_point.x - x, CORNER, panelWidth - CORNER));
}

}  // namespace game
