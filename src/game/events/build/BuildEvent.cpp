#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/Event.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventCheatDialog.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildEventNotificationManager.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/level/BuildInLevel.h"
#include "game/events/build/level/BuildInLevelDialogs.h"
#include "game/events/build/level/BuildLevels.h"
#include "game/events/build/location/BuildPresents.h"
#include "game/events/build/map/BuildOnMap.h"
#include "game/events/build/names/ui.h"
#include "game/events/build/progress/BuildEventSharing.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

BuildEventManager* build() { return BuildEventManager::getInstance(); }

LibraryFrondel* artOfLife() {
    LibraryFrondel* own = buildUIAnimLib();
    return own ? own : buildIconLib();
}

bool canUseLives() { return artOfLife() && build()->canShowBuildEventIcon() && build()->canPlayLevel(); }

Ref<LevelEvent> inOwnLevels() {
    return GameMode::isUpgradeEvent() ? Ref<LevelEvent>(make<BuildInLevel>()) : nullptr;
}

/// As large as other gifts.
Node* drawLife(int) {
    constexpr double SIZE = 150;
    LibraryFrondel* library = artOfLife();
    if (!library) return nullptr;
    Group* icon = make<Group>();
    ImageUtil::scaleImage(icon->addChild(ImageUtil::createStaticMovie(buildUi::heart_unlimited_all, library)),
                          SIZE);
    return icon;
}

/// Before any event is known here, as after a reinstall, the store keeps it until the next start.
bool extendEvent(const PurchaseRequest& purchase) {
    if (build()->config().name.empty()) return false;
    theBuildExtension()->extend(*BuildEventExtensionData::of(purchase.product), purchase.contents);
    return true;
}

std::string nameInAnalytics() {
    return build()->canShowBuildEventIcon() && build()->isBundleResourcesReady() ? "decoration" : "";
}

}  // namespace

Event buildEvent() {
    return {.name = "build",
            .manager = the<BuildEventManager>,
            .saved = {the<CardEventDataProvider>, the<DecorEventDataProvider>},
            .configs = {"build_event_config", "card_event_config"},
            .art = {{buildIconSet, Event::Art::MAP}},
            .icons = {{"buildEvent", BuildOnMap::createIcon},
                      {"buildExtension", BuildOnMap::createExtensionIcon}},
            .dialogs = {{.place = "buildWelcome",
                         .tryToShow = BuildOnMap::tryToWelcome,
                         .isUrgent = BuildOnMap::isFirstWelcomeDue,
                         .canWait = [] { return build()->eventData().welcomeShown; }},
                        {"buildFarewell", BuildOnMap::tryToSayFarewell},
                        {"buildExtension", BuildOnMap::tryToOfferExtension}},
            .setup = BuildLevels::setUp,
            .inLevel = inOwnLevels,
            .aroundLevel = makes<BuildInLevelDialogs>,
            .win = {BuildLevels::noteWin, BuildLevels::bookWin},
            .onLoss = BuildLevels::bookLoss,
            .levels = BuildLevels::card(),
            .bonuses = {{.name = GamePlayConfig::BUILD_UNLIMITED_LIFE,
                         .add = [](int minutes) { build()->lives()->addUnlimited(minutes); },
                         .isUsable = canUseLives,
                         .otherwise = GamePlayConfig::BONUS_MOVES_TIME,
                         .createIcon = drawLife}},
            .sells = [](std::string_view product) { return BuildEventExtensionData::of(product) != nullptr; },
            .contents = [](std::string_view) { return BuildEventExtensionManager::extendedEvent(); },
            .onPurchased = extendEvent,
            .merge = BuildEventSharing::merge,
            .personal = {BuildEventSharing::putAway, BuildEventSharing::takeOut, BuildEventSharing::join},
            .presents = buildPresents,
            .reminders = makes<BuildEventNotificationManager>,
            .nameInAnalytics = nameInAnalytics,
            .cheats = {{"BuildEvent", makes<BuildEventCheatDialog>}}};
}

}  // namespace game
