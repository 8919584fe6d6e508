#include "game/play/sale/BoosterSaleDialog.h"

#include "engine/assets/AssetManager.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/LiveContent.h"
#include "game/names/ui.h"
#include "game/play/boosterShop/BoosterItemData.h"
#include "game/play/sale/BoosterSaleManager.h"
#include "game/play/sale/names/ui.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

TextLook centredAt(double x, double y, int maxWidth) {
    return {.x = x,
            .y = y,
            .align = Align::CENTER,
            .maxWidth = maxWidth,
            .vertical = Align::CENTER,
            .shadow = TextShadow{.y = 4}};
}

}  // namespace

DialogLook BoosterSaleDialog::look() const {
    if (_isTimed)
        return {.frame = {ui::new_dialog_boosters_time_bg4, 1008, 1156},
                .title = BoosterUtil::getBoosterName(_kind.name)};
    return {.frame = {ui::ui_discount_d_bgMc, 930, 1056}, .title = getText("booster_sale")};
}

void BoosterSaleDialog::fill() {
    addBooster({middle().x, 350});
    _isTimed ? fillTimed() : fillPlain();
    addButton(GreenLargeDiamondButton, {.y = _isTimed ? 1010 : 1030, .text = std::to_string(_terms.price)},
              on<&BoosterSaleDialog::buy>(this))
        ->setName("buy");
    createDiamondCounter(_isTimed ? WITH_PLUS : WITHOUT_PLUS);
}

void BoosterSaleDialog::fillPlain() {
    addSeal(ui::badge_price_e2, {770, 270}, getText("save"), std::to_string(_terms.discount) + "%");
    addLine(BoosterUtil::getBoosterName(_kind.name), {.y = 660, .size = 84});
    addText(getText("booster_sale_desc"), {.y = 840, .size = 58, .width = 760, .height = 150});
}

void BoosterSaleDialog::fillTimed() {
    Group* seal =
        addSeal(ui::label_price_tag_new_red_bg5, {150, 250}, std::to_string(_terms.discount) + "%", "OFF");
    own(make<LiveContent>(seal, LiveContentScalesConfig{1, 1.1, 1}));
    addLine(BoosterUtil::getDescriptionText(_kind.name), {.y = 690, .size = 62, .width = 770});
    addText(std::to_string(BoosterItemData::of(_kind.number).price), {.y = 846, .size = 96});
    drawGraphics(ui::changed_price_c1)->setPosition(middle().x, 850);
    drawGraphics(ui::bg_conter_timer_c1)->setPosition(middle().x, frame().height);
    _countdown = addChild(makeText("00:00:00", 62, centredAt(middle().x, frame().height, 340)));
}

/// In a ring of rays that turns, with how many there are of it.
void BoosterSaleDialog::addBooster(Point place) {
    addRays(place);
    Node* booster = drawGraphics(BoosterItemData::of(_kind.number).bigPicture,
                                 {.atlas = assets()->atlas("uiBigBoosters")});
    align()->setPosition(place);
    ImageUtil::scaleImage(booster, 340);

    const Point amount = place + Point{156, 130};
    drawGraphics(ui::transparent_back_new_boosters_bg1)->setPosition(amount);
    addChild(makeText("x" + std::to_string(_terms.amount), 72, centredAt(amount.x, amount.y, 130)));
}

Group* BoosterSaleDialog::addSeal(StaticMovieName seal, Point place, std::string_view upper,
                                  std::string_view lower) {
    Group* group = addChild(make<Group>());
    group->setPosition(place);
    group->addChild(drawGraphics(seal));
    const auto sizeOf = [](std::string_view text) { return text.ends_with('%') ? 78 : 50; };
    const double between = (sizeOf(upper) - sizeOf(lower)) / 2.0;
    group->addChild(makeText(upper, sizeOf(upper), centredAt(0, between - sizeOf(upper) / 2.0, 170)));
    group->addChild(makeText(lower, sizeOf(lower), centredAt(0, between + sizeOf(lower) / 2.0, 170)));
    return group;
}

void BoosterSaleDialog::updateTimer(std::string_view text) {
    if (_countdown) _countdown->setText(text);
}

void BoosterSaleDialog::buy() {
    Purchase purchase = boosterPurchase({std::string(_kind.name), _terms.amount}, _terms.price,
                                        AppsFlyerLocation::defineBoosterSaleLocation());
    purchase.economyLocation = "sale_booster_dialog";
    purchase.deliver = on(BoosterSaleManager::getInstance(), [deliver = purchase.deliver] {
        deliver();
        BoosterSaleManager::getInstance()->saveOfferBought();
    });
    makePurchase(purchase);
}

void BoosterSaleDialog::onPurchaseSuccessful() {
    DialogWithBuy::onPurchaseSuccessful();
    purchaseEvent.dispatch();
}

}  // namespace game
