#include "game/rewards/BatchDialog.h"

#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/BoosterIconFactory.h"

namespace game {

namespace {

constexpr int MESSAGE_Y = 200, GIFT_Y = 350, GIFT_SIZE = 150, GAP = 12;

}  // namespace

void BatchDialog::createText() {
    addText(message, {.y = MESSAGE_Y, .size = 60, .width = 880, .height = 130});
}

void BatchDialog::createIcon() {
    Group* row = addChild(make<Group>());
    if (Node* picture = BoosterIconFactory::createBoosterIcon(gift.bonusName)) {
        row->addChild(picture);
        ImageUtil::scaleImage(picture, GIFT_SIZE);
        picture->alignPivot(Align::END, Align::CENTER);
    }
    row->addChild(makeText(join("+", gift.count), 96, {.x = GAP, .color = Style::COLOR_BROWN}))
        ->alignPivot(Align::START, Align::CENTER);
    row->alignPivot();
    row->setPosition(middle().x, GIFT_Y);
}

}  // namespace game
