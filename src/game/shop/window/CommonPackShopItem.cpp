#include "game/shop/window/CommonPackShopItem.h"

#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/shop/names/ui.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/window/PriceButton.h"

namespace game {

void CommonPackShopItem::build() {
    QuickView::build();
    content()->setName(_pack.id);
    drawGraphics(ui::ui_starterPack_bg4Mc);
    addNumber(join(_pack.contents->diamondCount), 120, {680, 290}, Align::CENTER);
    addNumber("+", 120, {850, 290}, Align::CENTER);
    for (double y = 104; const GiftData& booster : _pack.contents->boosters()) {
        Node* icon = addChild(BoosterIconFactory::createBoosterIcon(booster.bonusName));
        ImageUtil::scaleImage(icon, 104);
        icon->alignPivot();
        icon->setPosition(1010, y);
        addNumber(join("x", booster.count), 80, {1080, y}, Align::START);
        y += 102;
    }
    addPriceControls(this, WIDE_CARD, WIDE_CARD_BUTTON, IAPPriceData::priceText(_pack.id),
                     tied([this] { buyEvent.dispatch(); }));
}

void CommonPackShopItem::addNumber(std::string_view text, double size, Point place, Align align) {
    addChild(makeText(
        text, size,
        {.x = place.x, .y = place.y, .align = align, .vertical = Align::CENTER, .shadow = TextShadow{}}));
}

}  // namespace game
