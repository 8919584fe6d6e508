#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/Event.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/level/BuildInLevel.h"
#include "game/events/build/level/BuildInLevelDialogs.h"
#include "game/events/build/level/BuildLevels.h"
#include "game/events/build/location/BuildPresents.h"

namespace game {

namespace {

BuildEventManager* build() { return BuildEventManager::getInstance(); }

bool canUseLives() { return buildUIAtlas() && build()->canShowBuildEventIcon() && build()->canPlayLevel(); }

Ref<LevelEvent> inOwnLevels() {
    return GameMode::isUpgradeEvent() ? Ref<LevelEvent>(make<BuildInLevel>()) : nullptr;
}

ResourceLoadLibrary interfaceOnMap() {
    return build()->isBundleSmallResourcesReady() ? build()->bundle()->ui() : ResourceLoadLibrary();
}

}  // namespace

Event buildEvent() {
    return {.name = "build",
            .manager = the<BuildEventManager>,
            .saved = {the<CardEventDataProvider>, the<DecorEventDataProvider>},
            .configs = {"build_event_config", "card_event_config"},
            .art = {{interfaceOnMap, Event::Art::MAP}},
            .setup = BuildLevels::setUp,
            .inLevel = inOwnLevels,
            .aroundLevel = makes<BuildInLevelDialogs>,
            .win = {BuildLevels::noteWin, BuildLevels::bookWin},
            .onLoss = BuildLevels::bookLoss,
            .levels = BuildLevels::card(),
            .bonuses = {{.name = GamePlayConfig::BUILD_UNLIMITED_LIFE,
                         .add = [](int minutes) { build()->lives()->addUnlimited(minutes); },
                         .isUsable = canUseLives,
                         .otherwise = GamePlayConfig::BONUS_MOVES_TIME}}};
}

}  // namespace game
