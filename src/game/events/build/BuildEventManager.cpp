#include "game/events/build/BuildEventManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/EventSupplies.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/progress/BuildEventGlobalTimer.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

constexpr Span BETWEEN_WELCOMES = 3h;
constexpr int LEVELS_AHEAD = 3;  // so early the whole bundle is fetched

/// The location and its levels are only fetched for players who will soon see them.
BuildEventBundle::Extent extentFor(const BuildEventConfig& config) {
    const bool isNear = appData()->maxDoneLevel() >= config.availableFromLevel - LEVELS_AHEAD;
    return isNear ? BuildEventBundle::ALL : BuildEventBundle::INTERFACE;
}

BuildEventClaim claimOfClass(const BuildEventDataProvider* provider) {
    return claimOf(BuildEventExtensionManager::offerFor(provider->saved));
}

/// Of two that can be played, the one that is nearly over can't wait.
auto rankOfClass(const BuildEventDataProvider* provider) {
    return std::pair(claimOfClass(provider), windowOf(provider->saved, serverTime()).isLonger());
}

}  // namespace

void BuildEventManager::build() {
    _inPlay = DecorEventDataProvider::getInstance();
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&BuildEventManager::refreshEventDataFromConfig>(this));
    BuildEventGlobalTimer::getInstance()->timerExpired.addListener(
        on(this, [] { EventMap::get().ask("buildExtension"); }));
}

// ---- which event it is

void BuildEventManager::refreshEventData() {
    if (!BuildEventDataProvider::isVisited()) choose();
    followTime();
}

void BuildEventManager::choose() {
    const auto classes = BuildEventDataProvider::all();
    for (BuildEventDataProvider* provider : classes) guarded([&] { provider->refresh(serverTime()); });
    BuildEventDataProvider* strongest = *std::ranges::max_element(classes, {}, rankOfClass);
    const bool isAnother = std::exchange(_inPlay, strongest) != strongest;
    buildPurse()->follow(isAnother);
    if (isReady()) fetchBundle();
    fetchUpcoming();
}

bool BuildEventManager::isReady() const { return claimOfClass(_inPlay) != BuildEventClaim::NOTHING; }

void BuildEventManager::followTime() const {
    BuildEventGlobalTimer::getInstance()->follow(window().canBePlayed(), window().end() - serverTime());
}

// ---- its bundle

void BuildEventManager::fetchBundle() {
    if (!_bundle || _bundle->event() != config().name) {
        _bundle = make<BuildEventBundle>(config().name);
        _bundle->changed.addListener(on<&BuildEventManager::onBundleChanged>(this));
    }
    _bundle->fetch(extentFor(config()));
}

/// From the day on which it is announced, so that it can be opened on its first.
void BuildEventManager::fetchUpcoming() {
    const BuildEventConfig* next = BuildEventDataProvider::next(serverTime());
    if (!next) return void(_upcoming = nullptr);
    if (!_upcoming || _upcoming->event() != next->name) _upcoming = make<BuildEventBundle>(next->name);
    _upcoming->fetch(extentFor(*next));
}

void BuildEventManager::onBundleChanged() {
    if (_bundle->hasInterface()) singleton<EventSupplies>()->supplyArt();
    stateChangedEvent.dispatch();
}

bool BuildEventManager::isBundleSmallResourcesReady() const {
    return _bundle && _bundle->event() == config().name && _bundle->hasInterface();
}

bool BuildEventManager::isBundleResourcesReady() const {
    return isBundleSmallResourcesReady() && _bundle->isThere();
}

// ---- now

BuildEventWindow BuildEventManager::window() const { return windowOf(_inPlay->saved, serverTime()); }

bool BuildEventManager::canShowBuildEventIcon() const { return IsEventReady() && window().canBePlayed(); }

bool BuildEventManager::isAvailableByLevel() const {
    return appData()->maxDoneLevel() >= config().availableFromLevel;
}

bool BuildEventManager::canShowWelcomeDialog() const {
    if (!canShowBuildEventIcon() || !isAvailableByLevel() || !isBundleResourcesReady() ||
        upgrades().areAllDone())
        return false;
    return !eventData().isEventStarted || !eventData().welcomeShown ||
           serverTime() >= Date{eventData().welcomeLastTime} + BETWEEN_WELCOMES;
}

bool BuildEventManager::canShowFarewellDialog() const {
    return window().isFarewellDue() && isBundleSmallResourcesReady();
}

bool BuildEventManager::canPlayLevel() const {
    return isBundleResourcesReady() && nextLevel() <= config().totalLevels() && !upgrades().areAllDone();
}

// ---- what the player has seen

/// A new record is empty, but for days whose receipt came after the event that they were bought for.
void BuildEventManager::setEventStart() {
    if (eventData().isEventStarted || !canShowBuildEventIcon() || !isAvailableByLevel()) return;
    const Date now = serverTime();
    eventData().isEventStarted = true;
    eventData().welcomeLastTime = now.milliseconds;
    eventData().firstStartDate = now;
    appData()->levelsLoseData->resetLevelsLoseData(GameMode::BUILD_EVENT);
    appData()->write();
    followTime();
    stateChangedEvent.dispatch();
}

void BuildEventManager::setWelcomeShown() {
    eventData().welcomeShown = true;
    eventData().welcomeLastTime = serverTime().milliseconds;
    appData()->write();
}

void BuildEventManager::setFarewellShowed() {
    eventData().isFarewellShowed = true;
    appData()->write();
}

}  // namespace game
