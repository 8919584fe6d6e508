/*
 * Acts that show adverts, offers and dialogs outside their normal occasions. Some dialogs are
 * handed to the cheats object, by addDialog or, for a controller, by run, and others go through
 * showDialog. Those that need a level or a screen return false without it, which keeps the menu
 * open.
 */
#include "game/app/Application.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/ads/AdUtils.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/mobile/privacy/PrivacyPolicyDialogController.h"
#include "game/mobile/updates/UpdatesDialog.h"
#include "game/play/boosterShop/BoosterShopDialog.h"
#include "game/profile/appeal/HelpUkraineDialogController.h"
#include "game/profile/appeal/HelpUkraineDialogManager.h"
#include "game/profile/share/ShareDialog.h"
#include "game/rewards/BatchDialog.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/views/AwesomeDealDialog.h"

namespace game::cheats {

namespace {

/// The next of the four packs that the awesome deal is tried out with.
struct AwesomePack {
    // Kept in a singleton, so the count goes on from one press to the next.
    int number = 0;
};

}  // namespace

void showBanner() { app()->ads->showBottomBanner(); }

void showInterstitial() { AdUtils::showFullscreenAd(AdUtils::ALWAYS); }

void showRewarded() {
    app()->rewardedAdsManager->tryToShowRewardedAd(RewardedAdsManager::Ad_Placement_Cheats, {});
}

void closeForceUpdate() {
    // There may be no current screen, and then there is nothing to remove the dialog from.
    if (Screen* screen = app()->screenManager->currentScreen) screen->removeDialogByClass<UpdatesDialog>();
}

void showAwesomeDeal() {
    int& pack = singleton<AwesomePack>()->number;
    // Goes round from 1 to 4: the starting 0 gives 1, 3 gives 4, and 4 gives 1 again. Pack 2 asks
    // for the products "kvl_newpack2" and "kvl_newpack2_sale".
    pack = pack % 4 + 1;
    IAPData deal;
    deal.saleType = IAPData::SALE_AWESOME;
    deal.normalProduct = join("kvl_newpack", pack);
    deal.product = deal.normalProduct + "_sale";
    deal.timeremaining = 60;
    deal.text1 = "awesome_deal_desc2";
    deal.discount = 38;
    deal.priceOld = "23.99";
    deal.priceNew = "14.99";
    showDialog<AwesomeDealDialog>(app(), deal);
}

void switchSpecialOffer() {
    app()->specialOffersManager->cheatsSetNextOffer();
    // The screen is made again after the switch, so that it is built with the new offer already
    // set.
    recreateScreen();
}

/// Its pictures are a level's.
bool showBoosterShop() {
    if (!loc()) return false;
    constexpr int AREA_BOMB = 1;
    app()->cheats->addDialog(make<BoosterShopDialog>(AREA_BOMB));
    return true;
}

void showFreeBonus() { showDialog<BatchDialog>(app(), GiftData{"BOMBS", 2}, getText("free_bonus_desc")); }

void showNoInternet() { app()->cheats->addDialog(make<NoInternetDialog>()); }

void showPrivacyPolicy() { app()->cheats->run(make<PrivacyPolicyDialogController>()); }

void showHelpUkraine() {
    // When the event is not ready, nothing is run; being void, the act does not report this to its
    // caller.
    if (HelpUkraineDialogManager::getInstance()->IsEventReady())
        app()->cheats->run(make<HelpUkraineDialogController>());
}

bool share() {
    const Screen* screen = app()->screenManager->currentScreen;
    if (!screen) return false;  // it is about to change
    showDialog<ShareDialog>(app(), ShareDialogBuilder{.source = screen->content(), .withLogo = true});
    return true;
}

}  // namespace game::cheats
