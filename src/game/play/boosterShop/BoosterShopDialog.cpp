#include "game/play/boosterShop/BoosterShopDialog.h"

#include "engine/assets/AssetManager.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/play/names/ui.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

DialogLook BoosterShopDialog::look() const {
    return {.frame = {ui::boost_shop_bgMc, 1008, 1156, -62, 610},
            .title = BoosterUtil::getBoosterName(_bundle.bonusName),
            .phoneScale = 0.9 * DialogLook::PHONE_SCALE};
}

void BoosterShopDialog::fill() {
    createDiamondCounter();
    createBoosterLook();
    addText(BoosterUtil::getDescriptionText(_bundle.bonusName), {.y = 890, .width = 770});
    addPriceButton(boosterPurchase({std::string(_bundle.bonusName), _bundle.count}, _bundle.price,
                                   AppsFlyerLocation::defineBoosterShopLocation()));
}

void BoosterShopDialog::createBoosterLook() {
    const Atlas* pictures = assets()->atlas("uiBigBoosters");
    addChild(ImageUtil::createNewImage(pictures, _bundle.bigPicture, {.x = 504, .y = 340}), ANIMATED)
        ->alignPivot();
    drawGraphics(ui::counter_boost)->setPosition(504, 650);
    addChild(
        makeTextAround({504, 646}, join("X", _bundle.count), 110, {.maxWidth = 150, .shadow = TextShadow{}}));
}

void BoosterShopDialog::onPurchaseSuccessful() {
    bought.dispatch();
    DialogWithBuy::onPurchaseSuccessful();
}

}  // namespace game
