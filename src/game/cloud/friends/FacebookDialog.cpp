/*
 * Shows the invitation with its gift and starts the login when the button is pressed. The button
 * with the gift appears only while appData()->wasFBConnected is false.
 */
#include "game/cloud/friends/FacebookDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/names/ui.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

DialogLook FacebookDialog::look() const {
    return {.frame = {ui::ui_facebook_bgMc, 930, 960}, .title = getText("facebook_title")};
}

void FacebookDialog::fill() {
    addGift({middle().x, 440});
    addText(getText("facebook_title_desc"),
            {.y = 212, .size = 56, .width = 780, .height = 130, .color = WHITE});
    addText(getText("facebook_title_desc_2"), {.y = 760, .size = 60, .width = 780, .height = 150});
    addButton(appData()->wasFBConnected ? FacebookLargeButton : FacebookLargeButtonWithGift,
              {.text = getText("connect")}, on<&FacebookDialog::connect>(this));
}

void FacebookDialog::addGift(Point place) {
    addRays(place, 0.8);
    // Two mirrored pictures: with the place at x 540 and y 440 they stand at x 478 and 602, both
    // at y 420, turned by -16 and 16.
    for (const int side : {-1, 1}) {
        drawGraphics(ui::diamonds);
        align()->setPosition(place + Point{62. * side, -20});
        sizeRatio(1.5);
        rotate(16 * side);
    }
    const Point badge = place + Point{0, 100};
    drawGraphics(ui::counter_bgMc)->setPosition(badge);
    addChild(makeTextAround(badge, join(GamePlayConfig::FB_BONUS_COUNT), 80, {.shadow = TextShadow{}}));
}

void FacebookDialog::connect() {
    app()->fbLocation = "fbDialog";
    // The dialog goes first, since connectFacebook() may put a block over the game. Without a
    // manager, closing is all that happens.
    forceClose();
    if (app()->fbManager) app()->fbManager->connectFacebook();
}

}  // namespace game
