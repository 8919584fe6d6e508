#include "game/shop/window/NoAdsPanel.h"

#include "game/kit/texts/TextUtil.h"
#include "game/shop/names/ui.h"

namespace game {

void NoAdsPanel::build() {
    QuickView::build();
    drawGraphics(ui::label_advertising_green_bg1);
    addLine(getText("lable_no_ads_part1"), 80, 56, 480);
    addLine(getText("lable_no_ads_part2"), 44, 122, 536);
}

void NoAdsPanel::addLine(std::string_view text, double size, double y, int maxWidth) {
    addChild(makeTextAround({292, y}, text, size, {.maxWidth = maxWidth, .shadow = TextShadow{.y = 4}}));
}

void NoAdsPanel::animateIn() {
    const double y = content()->y();
    content()->setY(y - 320);
    slideTo(y);
}

void NoAdsPanel::animateOut() { slideTo(content()->y() - 420); }

void NoAdsPanel::slideTo(double y) { tween(content(), 0.35).to(Y, y).delay(0.05).ease("easeOut"); }

}  // namespace game
