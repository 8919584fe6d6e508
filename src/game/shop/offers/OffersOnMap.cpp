/*
 * Makes the offers' icons for the level map and opens their dialogs, either by a tap on an icon or
 * by themselves. A dialog that opens by itself needs a turn from takeOfferTurn, and both kinds
 * draw on the same one; a tap needs none.
 */
#include "game/shop/offers/OffersOnMap.h"

#include "game/shop/offers/Offers.h"
#include "game/shop/offers/ShopDiscountsDialogBase.h"
#include "game/shop/offers/StarterPackDialogController.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/offers/views/AwesomeDealDialogController.h"
#include "game/shop/offers/views/StarterPackIcon.h"

namespace game {

QuickView* OffersOnMap::createAwesomeDealIcon(Owner& column) {
    const std::optional<IAPData> deal = awesomeDeal();
    if (!deal) return nullptr;
    const Ref icon = make<StarterPackIcon>(*deal);
    column.listen(icon->clicked, [&column] { column.run(make<AwesomeDealDialogController>()); });
    return icon;
}

QuickView* OffersOnMap::createOfferIcon(Owner& column) {
    const std::optional<IAPData> offer = offerToShow();
    if (!offer) return nullptr;
    const Ref icon = make<StarterPackIcon>(*offer);
    column.listen(icon->clicked, [&column] {  // asked anew, for the time and the prices of this moment
        // The offer may have ended since the icon was made; then the tap does nothing.
        if (const auto current = offerToShow())
            showDialog(&column, ShopDiscountsDialogBase::create(*current));
    });
    return icon;
}

bool OffersOnMap::showAwesomeOfferDialog(Owner& map) {
    const std::optional<IAPData> deal = awesomeDeal();
    if (!deal || !takeOfferTurn(deal->level)) return false;
    map.run(make<AwesomeDealDialogController>());
    return true;
}

bool OffersOnMap::showSpecialOfferDialog(Owner& map) {
    // This skips the level test of offerToShow, because takeOfferTurn makes the same one with the
    // offer's level.
    const std::optional<IAPData> offer = getStarterPackOrSpecialOffers();
    if (!offer || !takeOfferTurn(offer->level)) return false;
    if (StarterPacksManager::isFromGroupB(*offer)) return StarterPackDialogController::tryToShowDialog();
    showDialog(&map, ShopDiscountsDialogBase::create(*offer));
    return true;
}

}  // namespace game
