/*
 * Hands the stored configuration to the mobile services, then has the managers that exist read
 * their parts again. A manager that has not been made is passed over, so this can run early in the
 * start.
 */
#include "game/start/ExternalConfigActions.h"

#include "game/analytics/ABTestManager.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

void ExternalConfigActions::setRemoteConfig() {
    const RemoteConfigSlots& slots = RemoteConfigSlots::instance();
    // Read before the new settings go in, to compare with the value after them. Banners that were
    // on and stay on cause no call; on before and off after does.
    const bool hadBanner = RemoteSettings::instance().bannerAds;
    QZMobileUtils::setRemoteConfig(slots.REMOTE_CONFIG);
    const auto* app = global<Application>();
    if (!app) return;
    if (app->ads && hadBanner != RemoteSettings::instance().bannerAds) app->ads->onBannerSwitched();
    // An empty slot is not passed on, so the tests keep the data they have.
    if (app->abTestManager && !slots.ABTestConfig.isNone())
        app->abTestManager->setDataFromConfig(slots.ABTestConfig);
    if (app->starterPacksManager) app->starterPacksManager->setExternalConfig();
    if (app->specialOffersManager) app->specialOffersManager->setExternalGroupsConfig();
    if (app->rewardedAdsManager) app->rewardedAdsManager->setExternalConfig();
    if (app->timeBoostersManager) app->timeBoostersManager->parseExternalConfig();
}

}  // namespace game
