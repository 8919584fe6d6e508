/*
 * Builds the shop's wide card for an offer from the look of its colour, with a discount seal, a
 * countdown and a price button. It neither buys nor removes anything itself: buyEvent and
 * timerEndedEvent pass the tap and the end of the time to whoever listens.
 */
#include "game/shop/offers/views/StarterPackShopItem.h"

#include "game/shop/names/ui.h"
#include "game/shop/offers/views/OfferGoods.h"
#include "game/shop/offers/views/OfferPieces.h"
#include "game/shop/window/PriceButton.h"

namespace game {

void StarterPackShopItem::build() {
    QuickView::build();
    const OfferWindow window = OfferLook::of(_data).shop;
    drawGraphics(window.frame);
    addChild(make<OfferGoods>(_data.contents, window.goods, Rectangle{235, 130, 940, 330}));
    // 104 and 80 replace the seal's default text sizes of 96 and 74.
    addChild(make<DiscountLayoutBadge>(_data.discount,
                                       DiscountLayoutBadgeData{ui::label_price_tag_new_red_bg3, 104, 80}))
        ->setPosition(115, 143);
    createCountdown();
    addPriceControls(this, WIDE_CARD, WIDE_CARD_BUTTON, _data.priceNew,
                     tied([this] { buyEvent.dispatch(); }));
    logDisplayed(_data);
}

void StarterPackShopItem::createCountdown() {
    TimerElement* countdown = addChild(makeOfferCountdown({.maxWidth = 280, .size = 60}, {1130, 84}));
    listen(countdown->TimerExpiredEvent, [this] { timerEndedEvent.dispatch(); });
    countdown->StartTimer(timeToEnd(_data));
}

}  // namespace game
