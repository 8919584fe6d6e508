/*
 * Spreads the remote configuration: first to the ad utilities, then to those managers of the
 * application that exist. It can be called before the application is there, and then just the ad
 * utilities get it.
 */
#include "project/externalConfig/ExternalConfigActions.h"

#include "ads/QZMobileUtils.h"
#include "project/app/Application.h"
#include "project/config/RemoteConfigSlots.h"
#include "project/managers/RewardedAdsManager.h"
#include "project/managers/TimeBoostersManager.h"
#include "project/managers/abTests/ABTestManager.h"
#include "project/managers/specialOffers/SpecialOffersManager.h"
#include "project/managers/starterPacks/StarterPacksManager.h"

namespace game {

void ExternalConfigActions::setRemoteConfig() {
    const RemoteConfigSlots& slots = RemoteConfigSlots::instance();
    QZMobileUtils::setRemoteConfig(slots.REMOTE_CONFIG);
    const auto* app = global<Application>();
    if (!app) return;
    // An empty slot is not passed on, so the manager keeps the experiments that it has.
    if (app->abTestManager && !slots.ABTestConfig.isNone())
        app->abTestManager->setDataFromConfig(slots.ABTestConfig);
    // These managers are told without being given a value, so the slots must be filled before the
    // call.
    if (app->starterPacksManager) app->starterPacksManager->setExternalConfig();
    if (app->specialOffersManager) app->specialOffersManager->setExternalGroupsConfig();
    if (app->rewardedAdsManager) app->rewardedAdsManager->setExternalConfig();
    if (app->timeBoostersManager) app->timeBoostersManager->parseExternalConfig();
}

}  // namespace game
