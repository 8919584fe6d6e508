/*
 * Places offers around a level: a strip under its dialogs, and the awesome deal before another
 * try. hasStrip and createStrip each ask for the offer anew, so the strip can still be null after
 * a yes. offerBeforeRetry runs the callback later if it returns true, and leaves it unused if it
 * returns false.
 */
#include "game/shop/offers/OffersInLevelDialogs.h"

#include "game/app/Application.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/offers/views/AwesomeDealDialogController.h"
#include "game/shop/offers/views/SpecialOfferBottomElement.h"

namespace game {

namespace {

/// The next try would sweep away the thanks for a first purchase before they are read.
void afterThanks(Screen* screen, const Callback<>& then) {
    auto* thanks = screen->getDialogByClass<AdsRemovedSuccessDialog>();
    if (!thanks) return then();
    screen->listen(thanks->removeEvent, [then] { then(); });
}

}  // namespace

bool OffersInLevelDialogs::hasStrip(LevelDialogEvents::Occasion occasion) {
    if (occasion == LevelDialogEvents::WON) return false;
    const std::optional<IAPData> offer = offerToShow();
    // After a loss only an offer of group B gets a strip.
    return offer && (occasion != LevelDialogEvents::LOST || StarterPacksManager::isFromGroupB(*offer));
}

Ref<View> OffersInLevelDialogs::createStrip() {
    const std::optional<IAPData> offer = offerToShow();
    return offer ? make<SpecialOfferBottomElement>(*offer) : nullptr;
}

bool OffersInLevelDialogs::offerBeforeRetry(const Callback<>& then) {
    const std::optional<IAPData> deal = awesomeDeal();
    // The deal is tested first, since a turn taken without one would be spent on nothing.
    if (!deal || !takeOfferTurn(deal->level)) return false;
    const Ref flow = make<AwesomeDealDialogController>();
    Screen* screen = app()->screenManager->currentScreen;
    screen->listen(flow->completed(), [screen, then] { afterThanks(screen, then); });
    screen->run(flow);
    return true;
}

}  // namespace game
