/*
 * Dresses the base dialog for a starter pack or a special offer: look sets the frame and title,
 * and createWindow fills it with goods, prices, badge, mascot and buy button. The constructor
 * works out _colors once, and the frame, goods, badge and mascot all come from it, so they match.
 * The offer itself is kept by the base class in _data.
 */
#include "game/shop/offers/views/StarterPackDialog.h"

#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/motion/LiveContent.h"
#include "game/shop/names/ui.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/offers/views/OfferGoods.h"
#include "game/shop/offers/views/OfferPieces.h"

namespace game {

// Reads _data and not offer, which has been moved from by then. The sale type is checked only
// afterwards; that works because OfferLook::of finds a row for any colour.
StarterPackDialog::StarterPackDialog(IAPData offer)
    : ShopDiscountsDialogBase(std::move(offer)), _colors(OfferLook::of(_data)) {
    if (!isStarterPack() && _data.saleType != IAPData::SALE_SPECIAL_OFFER)
        throw ArgumentError("Wrong push sale dialog input data");
}

DialogLook StarterPackDialog::look() const {
    DialogLook look = ShopDiscountsDialogBase::look();
    look.frame = {_colors.dialog.frame, 1242, 954, -27, 672, {-58, -76}};
    look.title = getText("SPECIAL_OFFER");
    look.phoneScale = 1.1;
    // Phones add to the lift of the base look instead of replacing it.
    if (DeviceInfo::isPhone()) look.lift += 100;
    return look;
}

void StarterPackDialog::createWindow() {
    logShowing();
    addChild(make<OfferGoods>(_data.contents, _colors.dialog.goods, Rectangle{321, 135, 600, 470}));
    createPrices();
    if (isStarterPack()) createNoAdsSash();
    createBadge();
    createMascot();
    drawAni(ui::glow_effect_starterPack, LOOP);
    addButton(GreenLargeButton, {.y = 920, .text = getText("BTN_buy_now"), .width = 520, .maxTextWidth = 440},
              on<&StarterPackDialog::onYes>(this))
        ->setName("buy");
    if (hasCountdown()) createTimeContainer();
}

void StarterPackDialog::logShowing() {
    logIfPackOfGroupB(_data);  // first: only a pack that was never announced is logged
    if (StarterPacksManager::isFromGroupB(_data))
        app()->starterPacksManager->setStarterPackAnnounceIsShowedBySession(true);
    // Runs for packs of both groups and for special offers, unlike the two steps above.
    CloudLog::logDialogsShowing(_data.product, isStarterPack() ? "StarterPack" : "SpecialOfferNews");
}

void StarterPackDialog::createPrices() {
    constexpr double Y = 700;
    drawGraphics(ui::offer_price_plate)->setPosition(middle().x, Y);
    addChild(makeOldPrice(_data.priceOld, 56, {middle().x - 156, Y + 3}, -12));
    // Without an old price, makeOldPrice adds only an empty group and the new price takes the
    // middle. Otherwise the two stand 156 to the left and 116 to the right of it.
    const double x = _data.priceOld.empty() ? middle().x : middle().x + 116;
    addChild(makeOfferText(_data.priceNew, 104, {x, Y + 3}, 280))->setColor(0xFFF07A);
}

void StarterPackDialog::createBadge() {
    Node* badge = addChild(
        make<DiscountLayoutBadge>(_data.discount, DiscountLayoutBadgeData{ui::label_price_tag_new_red_bg4}));
    badge->setPosition(_colors.badge);
    badge->setScale(0.9);
    badge->setRotation(toRadians(20));
    own(make<LiveContent>(badge, LiveContentScalesConfig{1, 1.1, 1}));
}

void StarterPackDialog::createNoAdsSash() {
    // The second text lies 36 to the right of the first and 36 below. That step is at right angles
    // to a slope of -45 degrees, so the two read as parallel lines of one sash. Moving one means
    // moving both.
    addChild(makeOfferText(getText("lable_no_ads_part1"), 56, {1094, 806}, 300))->rotate(-45);
    addChild(makeOfferText(getText("lable_no_ads_part2"), 32, {1130, 842}, 250))->rotate(-45);
}

/// He hops in, and stays.
void StarterPackDialog::createMascot() {
    // Both movies take the same place and scale, so the deer doesn't jump when one follows the
    // other. The negative x scale mirrors him.
    const auto stand = [](Movie* deer) {
        deer->setPosition(138, 900);
        deer->setScaleX(-1.35);
        deer->setScaleY(1.35);
    };
    const auto idle = [this, stand] { stand(drawAni(_colors.mascot.idle, LOOP)); };
    // The entrance plays once and vanishes, and its end draws the looping idle movie in its place.
    stand(drawAni(_colors.mascot.entrance, ONCE, {.vanishes = true, .onEnd = tied<Object*>(idle)}));
}

void StarterPackDialog::createTimeContainer() {
    const Point place{middle().x, -114};
    drawGraphics(ui::offer_timer_plate)->setPosition(place);
    createCountdown({.maxWidth = 460, .size = 56, .prefix = getText("mrs_end_event_timer") + " "}, place);
}

}  // namespace game
