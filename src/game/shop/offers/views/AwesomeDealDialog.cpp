/*
 * Draws a sale over the whole screen and takes the player to the store. prepare() loads the art
 * library first, and the drawing methods rely on it; if loading fails, giveUp() closes the dialog.
 * The night picture lies behind the panel as its sibling, so it is scaled and faded apart from it,
 * while the pieces of the window are placed in the panel's coordinates. A purchase of the product
 * on sale closes the dialog.
 */
#include "game/shop/offers/views/AwesomeDealDialog.h"

#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/dialogs/DialogArt.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/shop/names/weeklyDeal.h"
#include "game/shop/offers/views/OfferPieces.h"
#include "game/shop/products/IAPItemData.h"

namespace game {

namespace {

constexpr double DEAL_HEIGHT = 2040, HEAP_Y = 1010, DEAL_FADE_TIME = 0.25;

MovieName dealPicture(std::string_view product) {
    if (product == "kvl_newpack5_sale") return weeklyDeal::Awesome_d_icon_3_mc;
    // Any other product gets the first picture.
    return product == "kvl_newpack4_sale" ? weeklyDeal::Awesome_d_icon_2_mc : weeklyDeal::Awesome_d_icon_1_mc;
}

}  // namespace

void AwesomeDealDialog::prepare(Callback<> draw) {
    _art = own(make<DialogArt>(ResourceMapper::createInstalledLibrary("weeklyDeal")));
    _art->load(std::move(draw), on<&AwesomeDealDialog::giveUp>(this));
}

void AwesomeDealDialog::giveUp() {
    if (beginToClose()) onRemove();
}

DialogLook AwesomeDealDialog::look() const {
    DialogLook look = ShopDiscountsDialogBase::look();
    look.frame = {.width = DeviceInfo::stageWidth(), .height = DEAL_HEIGHT, .closeButton = {-216, 6}};
    look.shadow = 0;
    if (!_art) return look;  // it was only asked for its layer
    look.library = _art->library();
    look.atlas = _art->atlas();
    return look;
}

void AwesomeDealDialog::createFrame() {
    _night = ImageUtil::createNewImage(_art->atlas(), weeklyDeal::Ad_bg);
    content()->addChildAt(_night, content()->childIndex(panel()));
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    _night->alignPivot();
    // The larger ratio covers the stage: a picture of 1000 by 1000 on a stage of 2000 by 1000 is
    // scaled by 2, and juts out above and below.
    _night->setScale(std::max(width / _night->width(), height / _night->height()));  // the snow stays round
    _night->setPosition(width / 2, height / 2);
}

void AwesomeDealDialog::adaptDialogSize() {
    const double top = DeviceInfo::safeZoneTop();
    const double room = bannerTop() - top;
    // Room of 1530 gives 0.75, which just fills it. Room of 2448 would give 1.2 but is held at
    // 1.1, so the panel is 2244 high and 102 stay free above and below.
    const double scale = std::min(room / DEAL_HEIGHT, 1.1);
    panel()->setScale(scale);
    // Scaling starts at the left edge, so x moves by the share that is lost and the middle stays
    // in place.
    panel()->setPosition(middle().x * (1 - scale), top + (room - DEAL_HEIGHT * scale) / 2);
}

void AwesomeDealDialog::createWindow() {
    // Later pieces lie over earlier ones, so the goods come first.
    createGoods();
    createTexts();
    createTimeContainer();
    createPrices();
    createBadge();
}

void AwesomeDealDialog::createTexts() {
    drawGraphics(weeklyDeal::awesome_deal_ribbon)->setPosition(middle().x, 210);
    addChild(makeOfferText(getText("awesome_deal"), 120, {middle().x, 204}, 860));
    addChild(makeOfferText(getText("awesome_deal_desc1"), 68, {middle().x, 400}, 1300))->setColor(0xFFF07A);
    double y = 640;
    // y moves on only after a line that exists, so a missing first text leaves no gap: the second
    // then stands at 640 instead of 706.
    for (const std::string& name : {_data.text1, _data.text2}) {
        const TextKey key = TextKey::composed(name);
        if (!Language::isLocalizationExist(key)) continue;
        addChild(makeOfferText(getText(key), 54, {middle().x, y}, 900));
        y += 66;
    }
}

/// It closes the dialog at the deal's end, also where it isn't shown.
void AwesomeDealDialog::createTimeContainer() {
    const Point place{middle().x, 526};
    if (hasCountdown()) drawGraphics(weeklyDeal::timmer_bg)->setPosition(place);
    _countdown = createCountdown({.maxWidth = 280, .size = 64}, place + Point{40, -4});
    _countdown->content()->setVisible(hasCountdown());
}

void AwesomeDealDialog::updateTimer(const IAPData& deal) {
    // Stored first, since timeToEnd() is given _data; before the window is drawn there is no
    // countdown yet to restart.
    _data.timeremaining = deal.timeremaining;
    if (_countdown) _countdown->StartTimer(timeToEnd(_data));
}

void AwesomeDealDialog::createGoods() {
    const Point count{middle().x, 1370};
    drawAni(dealPicture(_data.product), LOOP)->setPosition(middle().x, HEAP_Y);
    drawGraphics(weeklyDeal::reward_count_bg)->setPosition(count);
    // The count is looked up under the normal product, which must have item data.
    const int diamonds = IAPItemData::getItemDataByProduct(_data.normalProduct).value().diamondCount;
    addChild(makeOfferText(join(diamonds), 120, count + Point{60, -4}, 280));
}

void AwesomeDealDialog::createPrices() {
    addChild(makeOfferText(getText("standard_price"), 54, {middle().x, 1540}, 900))->setColor(0xD3E6FC);
    addChild(makeOldPrice(_data.priceOld, 84, {middle().x, 1634}, -8));

    // Picture and price share one group, so the touch effect gets both.
    Group* face = make<Group>();
    face->addChild(
        ImageUtil::createStaticMovie(weeklyDeal::btn_long_green, _art->library(), {.touchable = true}));
    face->addChild(makeOfferText(_data.priceNew, 100, {0, -10}, 380));
    TouchButton* button = ButtonUtil::createDisplayObjectsButton(face, nullptr, Point{middle().x, 1830},
                                                                 on<&AwesomeDealDialog::onYes>(this));
    button->setName("buy");
    button->setTouchEffectProcessor(TouchEffectFactory::createGeneralTouchEffectProcessor(face));
    addChild(button, ANIMATED);
}

/// It drops in from above.
void AwesomeDealDialog::createBadge() {
    Group* badge = make<Group>();
    panel()->addChildAt(badge, 1);
    badge->addChild(make<DiscountLayoutBadge>(
        _data.discount, DiscountLayoutBadgeData{.backgroundName = weeklyDeal::label_price_tag_new_red_bg3_UI2,
                                                .library = _art->library()}));
    // The start is reckoned from the panel's place, which must be set by now: with y at 60 and
    // scale 1 it is -260, 200 above the screen. The fall ends at 810.
    badge->setPosition(1290, -panel()->y() - 200);
    tween(badge, 1.4).to(Y, HEAP_Y - 200).ease("easeOutElastic");
}

// ---- buying

void AwesomeDealDialog::onYes() {
    playSound(ClickS);
    // Listening begins before the store is asked, so that no answer can come too early.
    listen(app()->itemPurchasedEvent, on<&AwesomeDealDialog::onPurchased>(this));
    askStore();
}

/// Unlike the other offers it stays when something else is bought.
void AwesomeDealDialog::onPurchased(Object*, const std::string& product) {
    if (product == _data.product) forceClose();
}

// ---- coming and going

void AwesomeDealDialog::tweenDialog() {
    playSound(PopupOpenS);
    _night->setAlpha(0);
    tween(_night, DEAL_FADE_TIME).to(ALPHA, 0.98);
    fadeIn(DEAL_FADE_TIME);
}

void AwesomeDealDialog::tweenPanelOut() {
    // It is still empty when the dialog closes before createFrame() has run.
    if (_night) tween(_night, DEAL_FADE_TIME).to(ALPHA, 0);
    fadeOut();
}

}  // namespace game
