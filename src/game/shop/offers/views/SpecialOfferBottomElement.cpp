/*
 * Builds an offer's strip from the look of its colour, starts the purchase on a tap and reports
 * the offer as displayed. The tap itself removes nothing: the strip goes when the application's
 * purchase event names its product, so it also goes if that product is bought elsewhere.
 */
#include "game/shop/offers/views/SpecialOfferBottomElement.h"

#include "game/app/Application.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"
#include "game/shop/names/ui.h"
#include "game/shop/offers/views/OfferGoods.h"
#include "game/shop/offers/views/OfferPieces.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

void SpecialOfferBottomElement::build() {
    QuickView::build();
    const OfferWindow window = OfferLook::of(_data).strip;
    drawGraphics(window.frame);
    // This room is more than twice as wide as it is high, so diamonds and boosters stand side by
    // side.
    addChild(make<OfferGoods>(_data.contents, window.goods, Rectangle{90, 104, 702, 250}));

    Node* badge = addChild(
        make<DiscountLayoutBadge>(_data.discount, DiscountLayoutBadgeData{ui::label_price_tag_new_red_bg4}));
    badge->setPosition(96, 432);
    badge->setScale(0.56);
    badge->setRotation(toRadians(-12));

    const LargeButtonData price{
        .x = 441, .y = 440, .text = _data.priceNew, .width = 380, .maxTextWidth = 290, .scaleY = 0.85};
    addChild(LargeButton::create(GreenLargeButton, price, on<&SpecialOfferBottomElement::buy>(this)),
             ANIMATED)
        ->setName("buyOffer");

    listen(app()->itemPurchasedEvent, on<&SpecialOfferBottomElement::onPurchased>(this));
    logDisplayed(_data);
}

void SpecialOfferBottomElement::buy() {
    playSound(ClickS);
    PurchaseManager::tryToPurchaseProduct(_data.product);
}

void SpecialOfferBottomElement::onPurchased(Object*, const std::string& product) {
    // The event also tells of other products, and those must leave the strip in place.
    if (product == _data.product) destroy();
}

}  // namespace game
