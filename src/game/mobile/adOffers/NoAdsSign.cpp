#include "game/mobile/adOffers/NoAdsSign.h"

#include "game/kit/texts/TextUtil.h"
#include "game/mobile/names/ui.h"
#include "game/names/KitArt.h"

namespace game {

void NoAdsSign::build() {
    QuickView::build();
    drawGraphics(ui::btn_blue_bg);
    align()->setScale(1.2);
    select(addChild(makeText("ADS", 100, {.shadow = TextShadow{}})));
    align();
    sizeRatio(1, 1.256);
    rotate(-7.7);
    drawGraphics(ui::prohibition_sign);
    align();
    rotate(-27.7);
}

}  // namespace game
