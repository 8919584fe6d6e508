#include "game/mobile/adOffers/NoAdsDialog.h"

#include "game/app/Application.h"
#include "game/mobile/adOffers/AdvertsFrame.h"
#include "game/mobile/adOffers/NoAdsSign.h"
#include "game/mobile/ads/AdManager.h"

namespace game {

/// It drops in while the player may still be tapping at the advert.
DialogLook NoAdsDialog::look() const {
    return {.frame = ADVERTS_FRAME, .title = getText("remove_ads_title"), .isLockedUntilItStands = true};
}

void NoAdsDialog::fill() {
    NoAdsSign* sign = addChild(make<NoAdsSign>());
    sign->setPosition(ADVERTS_EMBLEM);
    sign->content()->setScale(1.15);
    addText(getText("remove_ads_desc"), {.y = 590, .height = 140});
    addText(getText("remove_ads_desc_2"), {.y = 740, .size = 56, .height = 140});
    addButton(GreenLargeButton, {.text = getText("open_shop")}, on<&NoAdsDialog::openShop>(this));
}

void NoAdsDialog::openShop() {
    if (!beginToClose()) return;
    app()->hidePlusSignEvent.dispatch();
    onRemove();
    app()->ads->openShop();
}

}  // namespace game
