#include "game/shop/offers/OffersInLevelDialogs.h"

#include "game/app/Application.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/map/dialogs/MapRules.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/offers/views/AwesomeDealDialogController.h"
#include "game/shop/offers/views/SpecialOfferBottomElement.h"

namespace game {

bool OffersInLevelDialogs::hasStrip(LevelDialogEvents::Occasion occasion) {
    if (occasion == LevelDialogEvents::WON) return false;
    const std::optional<IAPData> offer = offerToShow();
    return offer && (occasion != LevelDialogEvents::LOST || StarterPacksManager::isFromGroupB(*offer));
}

Ref<View> OffersInLevelDialogs::createStrip() {
    const std::optional<IAPData> offer = offerToShow();
    return offer ? make<SpecialOfferBottomElement>(*offer) : nullptr;
}

bool OffersInLevelDialogs::offerBeforeRetry(const Callback<>& then) {
    const std::optional<IAPData> deal = awesomeDeal();
    if (!deal || !MapRules::takeOfferTurn(deal->level)) return false;
    const Ref flow = make<AwesomeDealDialogController>();
    Screen* screen = app()->screenManager->currentScreen;
    screen->listen(flow->completed(), [then] { then(); });
    screen->run(flow);
    return true;
}

}  // namespace game
