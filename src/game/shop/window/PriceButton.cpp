#include "game/shop/window/PriceButton.h"

#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/names/Sounds.h"

namespace game {

void addPriceControls(View* card, Point size, Point buttonPlace, std::string_view price,
                      const Callback<>& buy) {
    const auto clickAndBuy = on(card, [buy] {
        playSound(ClickS);
        buy();
    });
    Image* area = makeTouchArea({0, 0, size.x, size.y});
    card->addChild(ButtonUtil::createDisplayObjectsButton(area, nullptr, std::nullopt, clickAndBuy));
    const LargeButtonData button{.x = buttonPlace.x,
                                 .y = buttonPlace.y,
                                 .text = std::string(price),
                                 .width = 354,
                                 .maxTextWidth = 290,
                                 .scaleY = 0.9};
    card->addChild(LargeButton::create(GreenLargeButton, button, clickAndBuy), View::ANIMATED);
}

}  // namespace game
