/*
 * Draws the bar as a single frame of an animation, with the counts below it and the discounts
 * above. The marks are placed from the manager's constants, so they move along when those change.
 */
#include "game/shop/pot/PotProgressBar.h"

#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/names/ui.h"
#include "game/shop/pot/GoldenPotManager.h"

namespace game {

namespace {

constexpr double BAR_LENGTH = 720;
// 720 * 120 / 160 = 540. The product is a double, so nothing is cut off.
constexpr double MARK_X = BAR_LENGTH * GoldenPotManager::middleDiamonds / GoldenPotManager::maxDiamonds;

}  // namespace

// Whole numbers only: 120 diamonds give 75 - 1 = frame 74, and 160 give frame 99. An empty pot
// would come to -1 and one above the maximum to more than 99, hence the clamp.
int PotProgressBar::frameFor(int diamonds) {
    return std::clamp(100 * diamonds / GoldenPotManager::maxDiamonds - 1, 0, 99);
}

void PotProgressBar::build() {
    QuickView::build();
    drawAni(ui::pot_progress, ONCE)->goTo(frameFor(_diamonds))->stop();
    addChild(makeTextAround({20, 112}, "0", 52, {.color = Style::COLOR_BROWN}));
    addChild(makeTextAround({BAR_LENGTH - 10, 112}, join(GoldenPotManager::maxDiamonds), 52,
                            {.color = Style::COLOR_BROWN}));
    createMark();
    createDiscount(GoldenPotManager::minDiscount, MARK_X);
    createDiscount(GoldenPotManager::maxDiscount, BAR_LENGTH - 20);
}

void PotProgressBar::createMark() {
    constexpr Point TIP{MARK_X, 66};
    drawGraphics(ui::pot_mark)->setPosition(TIP);
    addChild(makeTextAround(TIP + Point{34, 82}, join(GoldenPotManager::middleDiamonds), 52));
}

// Picture and both texts share a group, so they tilt together. Without a discount there is no tag.
void PotProgressBar::createDiscount(int percent, double x) {
    if (percent <= 0) return;
    Group* tag = addChild(make<Group>());
    tag->addChild(createGraphics(ui::pot_discount));
    tag->addChild(makeTextAround({0, -12}, join(percent, "%"), 46));
    tag->addChild(makeTextAround({0, 28}, "OFF", 34));
    tag->setPosition(x, -70);
    tag->setRotation(toRadians(-30));
}

}  // namespace game
