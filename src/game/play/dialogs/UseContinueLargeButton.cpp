#include "game/play/dialogs/UseContinueLargeButton.h"

#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr LargeButtonKind CONTINUE_BUTTON{
    .color = colors::GREEN, .after = {ui::diamonds, 1.08, 20.7, 16}, .tuck = 20, .maxTextWidth = 440};

}  // namespace

UseContinueLargeButton::UseContinueLargeButton(Point middle, int price, TouchFunction touchFunction)
    : LargeButton(CONTINUE_BUTTON, {.x = middle.x, .y = middle.y, .text = getText("play_on_for")},
                  std::move(touchFunction)),
      _price(price) {}

void UseContinueLargeButton::createFore() {
    LargeButton::createFore();
    foreSprite->addChild(makeText(
        join(_price), 72, {.x = foreSprite->width() - 8, .vertical = Align::CENTER, .shadow = TextShadow{}}));
}

}  // namespace game
