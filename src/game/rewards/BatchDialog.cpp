/*
 * Fills a pop-up that shows one gift and closes by its green button or the back key. fill() lays
 * it out from back to front: message, turning rays, gift picture with its count, then the button.
 * The rays and the picture share one centre, the frame's middle at GIFT_Y, so the two have to move
 * together.
 */
#include "game/rewards/BatchDialog.h"

#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/rewards/names/ui.h"

namespace game {

namespace {

constexpr double GIFT_Y = 60, GIFT_SIZE = 290, SECONDS_A_TURN = 5;
constexpr uint32_t RAYS_GOLD = 0xFFD65A;

}  // namespace

DialogLook BatchDialog::look() const {
    return {.frame = POP_UP_FRAME,
            .closedBy = ClosedBy::BACK_KEY,
            .layer = DialogLayer::SUPER_DIALOG,
            .heroHeight = GIFT_SIZE};
}

void BatchDialog::fill() {
    addText(message, {.y = 340, .width = 928});
    createRays();
    createGift();
    const auto okay = on<&BatchDialog::onClose>(this);
    ButtonBase* button = ImageCircleButton::create(
        GreenCircleButton, {.x = middle().x, .y = frame().height - 20, .icon = ui::ok_blue_icon_btn}, okay);
    button->foreSprite->setScale(1.4);
    button->alignForeSprite();
    addChild(button, ANIMATED);
}

void BatchDialog::createRays() {
    Group* burst = addChild(make<Group>());
    burst->setPosition(middle().x, GIFT_Y);
    burst
        ->addChild(ImageUtil::createNewImage(uiAtlas(), ui::rays_half,
                                             {.scaleX = 3.2, .scaleY = 3.2, .color = RAYS_GOLD}))
        ->alignPivot();
    // One tween covers a full turn in 5 seconds, so the angle at its end looks the same as at its
    // start.
    tween(burst, SECONDS_A_TURN).to(ROTATION, 2 * std::numbers::pi).repeat(0);
}

void BatchDialog::createGift() {
    Node* picture = BoosterIconFactory::createBoosterIcon(gift.bonusName, gift.count);
    // The factory gives null for a name without a picture, and the scaling below needs a node, so
    // a bomb is drawn instead.
    if (!picture) picture = createGraphics(ui::bomb1);
    ImageUtil::scaleImage(addChild(picture), GIFT_SIZE);
    picture->alignPivot();
    picture->setPosition(middle().x, GIFT_Y);

    // The badge sits at the picture's lower right, at y = 60 + 100 = 160, and its number is
    // centred on the same point.
    const Point badge{middle().x + 140, GIFT_Y + 100};
    drawGraphics(ui::counter_boost)->setPosition(badge);
    sizeRatio(0.85);
    addChild(makeTextAround(badge, join(gift.count), 80, {.maxWidth = 130, .shadow = TextShadow{}}));
}

}  // namespace game
