/*
 * Shows a picture as one large button in a frame that is scaled to the free part of the screen.
 * The dialog keeps its own copy of the picture, but a tap opens whichever game CrossPromotion has
 * picked at that moment.
 */
#include "game/mobile/links/MoreGamesDialog.h"

#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/links/CrossPromotion.h"
#include "game/mobile/names/ui.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr DialogFrame PHONE_FRAME{ui::ui_moreGame__iphone_bgMc, 1340, 2240};
constexpr DialogFrame TABLET_FRAME{ui::ui_moreGame_bgMc, 1340, 1740};
constexpr double RIM = 70, ROOM_FOR_TITLE = 84;

}  // namespace

DialogLook MoreGamesDialog::look() const {
    return {.frame = DeviceInfo::isPhone() ? PHONE_FRAME : TABLET_FRAME,
            .title = getText("orvik_presents"),
            .layer = DialogLayer::SUPER_DIALOG};
}

/// Between the notch and the banner, and never larger than it is drawn.
void MoreGamesDialog::adaptDialogSize() {
    const double top = DeviceInfo::safeZoneTop();
    const double room = bannerTop() - top;
    // The title stands above the frame and needs room as well. For the phone frame and a room of
    // 1743, the scale is 1743 / (2240 + 84) = 0.75.
    const double scale = std::min(1.0, room / (frame().height + ROOM_FOR_TITLE));
    _panel->setScale(scale);
    // Centres frame and title together. In the same example the frame starts (1743 - 2156 * 0.75)
    // / 2 = 63 below the top, just the scaled room for the title, and ends at the banner.
    _panel->setPosition((DeviceInfo::stageWidth() - frame().width * scale) / 2,
                        top + (room - (frame().height - ROOM_FOR_TITLE) * scale) / 2);
}

void MoreGamesDialog::fill() {
    if (_picture) {
        Image* picture = ImageUtil::createImageFromBitmap(&*_picture);
        // The rim is left free on all sides: 1200 by 2100 in the phone frame.
        picture->setSize(frame().width - 2 * RIM, frame().height - 2 * RIM);
        picture->setTouchable(true);
        Node* button =
            ButtonUtil::createDisplayObjectsButton(picture, nullptr, std::nullopt, on(this, [] {
                                                       playSound(ClickS);
                                                       CrossPromotion::getInstance()->openPromoGame();
                                                   }));
        button->setName("game");
        button->setPosition(RIM, RIM);
        _panel->addChildAt(button, 0);
    }
    addNonTouchableImage();
}

}  // namespace game
