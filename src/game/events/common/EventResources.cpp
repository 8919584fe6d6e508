#include "game/events/common/EventResources.h"

#include "game/app/Application.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/SeasonPassResourceManager.h"
#include "game/events/seasonPass/SeasonPassResourcesConfig.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/events/storySale/StorySaleResourcesConfig.h"
#include "game/events/storySale/StorySaleResourcesManager.h"
#include "game/profile/AvatarsManager.h"
#include "game/profile/AvatarsResources.h"

namespace game {

std::vector<ResourceLoadLibrary> EventResources::ofMap() {
    std::vector<ResourceLoadLibrary> sets;
    if (CompetitionManager* race = app()->eventsManager->competitions; race && race->isAssetsReadyToLoaded) {
        race->resourcesConfig.isShortConfig = false;
        sets.push_back(race->resourcesConfig.getUIResourcesLibrary());
    }
    if (app()->avatarsManager->isResourceReadyToLoad) sets.push_back(AvatarsResources::createResources());
    if (const auto* pass = SeasonPassFeatureManager::getInstance();
        pass->IsEventReady && SeasonPassResourceManager::getInstance()->isBundlesLoaded)
        sets.push_back(SeasonPassResourcesConfig::createUIResource(pass->featureConfig.typeId));
    if (const StorySaleEventManager* sale = app()->storySaleEventManager;
        sale->IsEventReady && StorySaleResourcesManager::getInstance()->isBundlesLoaded)
        sets.push_back(StorySaleResourcesConfig::createUIResource(sale->CurrentEvent.name));
    return sets;
}

}  // namespace game
