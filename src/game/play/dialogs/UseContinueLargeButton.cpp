/*
 * Turns a level look's button into one with a diamond and a price: the two helpers adapt the kind
 * and the data for the base class, and createFore() adds the number.
 */
#include "game/play/dialogs/UseContinueLargeButton.h"

#include "game/kit/texts/TextUtil.h"
#include "game/play/dialogs/DialogScene.h"

namespace game {

namespace {

// Works on a copy, so the look's own kind stays without a diamond.
LargeButtonKind withDiamond(LargeButtonKind kind) {
    kind.after = {ui::diamonds, 1.08, 20.7, 16};
    kind.tuck = 20;
    kind.maxTextWidth = 440;
    return kind;
}

LargeButtonData at(Point middle, const LevelButton& look) {
    LargeButtonData data = withWords(look, getText("play_on_for"));
    data.x = middle.x;
    data.y = middle.y;
    return data;
}

}  // namespace

UseContinueLargeButton::UseContinueLargeButton(const LevelButton& look, Point middle, int price,
                                               TouchFunction touchFunction)
    : LargeButton(withDiamond(look.kind), at(middle, look), std::move(touchFunction)), _price(price) {}

// The base class goes first, because the price is attached to foreSprite and placed 8 units inside
// its right edge.
void UseContinueLargeButton::createFore() {
    LargeButton::createFore();
    foreSprite->addChild(makeText(
        join(_price), 72, {.x = foreSprite->width() - 8, .vertical = Align::CENTER, .shadow = TextShadow{}}));
}

}  // namespace game
