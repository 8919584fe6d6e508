#include "game/mobile/adOffers/NoAdsSign.h"

#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/ui.h"

namespace game {

void NoAdsSign::build() {
    QuickView::build();
    select(addChild(makeText("ADS", 110, {.color = Style::COLOR_BROWN})));
    align();
    sizeRatio(1, 1.256);
    rotate(-7.7);
    drawGraphics(ui::prohibition_sign);
    align();
    rotate(-27.7);
}

}  // namespace game
