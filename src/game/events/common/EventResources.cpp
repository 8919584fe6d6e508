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
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/avatars/AvatarsResources.h"

namespace game {

void EventResources::addAll(Sets& sets) {
    for (const auto add : {addCompetition, addAvatars, addSeasonPass, addStorySale}) add(sets);
}

void EventResources::addCompetition(Sets& sets) {
    CompetitionManager* race = app()->eventsManager->competitions;
    if (!race || !race->isAssetsReadyToLoaded) return;
    race->resourcesConfig.isShortConfig = false;
    sets.push_back(race->resourcesConfig.getUIResourcesLibrary());
}

void EventResources::addAvatars(Sets& sets) {
    if (app()->avatarsManager->isResourceReadyToLoad()) sets.push_back(AvatarsResources::createResources());
}

void EventResources::addSeasonPass(Sets& sets) {
    const auto* pass = SeasonPassFeatureManager::getInstance();
    if (pass->IsEventReady && SeasonPassResourceManager::getInstance()->isBundlesLoaded)
        sets.push_back(SeasonPassResourcesConfig::createUIResource(pass->featureConfig.typeId));
}

void EventResources::addStorySale(Sets& sets) {
    const StorySaleEventManager* sale = app()->storySaleEventManager;
    if (sale->IsEventReady && StorySaleResourcesManager::getInstance()->isBundlesLoaded)
        sets.push_back(StorySaleResourcesConfig::createUIResource(sale->CurrentEvent.name));
}

}  // namespace game
