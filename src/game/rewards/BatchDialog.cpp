#include "game/rewards/BatchDialog.h"

#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr std::pair<std::string_view, PictureName> PICTURES[] = {{"BOMBS", ui::bomb1},
                                                                 {"CROSS_BOMBS", ui::bomb2},
                                                                 {"COLOR_BOMBS", ui::bomb3},
                                                                 {"MITTENS", ui::mitten},
                                                                 {"DIAMONDS", ui::diamonds}};

constexpr int MESSAGE_Y = 200, GIFT_Y = 350, GIFT_SIZE = 150, GAP = 12;

}  // namespace

void BatchDialog::createText() {
    addText(message, {.y = MESSAGE_Y, .size = 60, .width = 880, .height = 130});
}

void BatchDialog::createIcon() {
    Group* gift = addChild(make<Group>());
    const auto* known = std::ranges::find(PICTURES, item, &std::pair<std::string_view, PictureName>::first);
    if (known != std::end(PICTURES)) {
        Image* picture = gift->addChild(ImageUtil::createNewImage(uiAtlas(), known->second));
        ImageUtil::scaleImage(picture, GIFT_SIZE);
        picture->alignPivot(Align::END, Align::CENTER);
    }
    SmartTextField* number =
        gift->addChild(makeText(join("+", count), 96, {.x = GAP, .color = Style::COLOR_BROWN}));
    number->alignPivot(Align::START, Align::CENTER);
    gift->alignPivot();
    gift->setPosition(middle().x, GIFT_Y);
}

}  // namespace game
