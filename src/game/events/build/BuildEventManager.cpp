#include "game/events/build/BuildEventManager.h"

#include <cmath>

#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/calendar/EventSupplies.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/map/BuildEventExtensionDialog.h"
#include "game/events/build/progress/BuildEventWindow.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/rewards/BoostersModel.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

constexpr double WELCOME_SHOW_DELAY = 3;  // hours between two of them
constexpr int LEVELS_AHEAD = 3;           // so early the whole bundle is fetched
constexpr int MOST_ARRIVING_DAYS = 3;     // all that can be bought

/// The location and its levels are only fetched for players who will soon see them.
BuildEventBundle::Extent extentFor(const BuildEventConfig& config) {
    const bool isNear = appData()->maxDoneLevel() >= config.availableFromLevel - LEVELS_AHEAD;
    return isNear ? BuildEventBundle::ALL : BuildEventBundle::INTERFACE;
}

/// In the order in which they win when both have the same to show.
std::array<BuildEventDataProvider*, 2> bothClasses() {
    return {DecorEventDataProvider::getInstance(), CardEventDataProvider::getInstance()};
}

}  // namespace

void BuildEventManager::build() {
    _inPlay = DecorEventDataProvider::getInstance();
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&BuildEventManager::refreshEventDataFromConfig>(this));
}

// ---- which event it is

void BuildEventManager::refreshEventData() {
    if (GameMode::isUpgradeEvent()) return;  // the player is there
    for (BuildEventDataProvider* provider : bothClasses()) guarded([&] { provider->refresh(currentTime()); });
    choose();
    if (isReady()) fetchBundle();
    fetchUpcoming();
}

void BuildEventManager::choose() {
    const auto claim = [this](const BuildEventDataProvider* provider) {
        return buildWindow::claimOf(provider->saved, offer(), currentTime(), TimeUtils::now().milliseconds);
    };
    const auto classes = bothClasses();
    BuildEventDataProvider* strongest = *std::ranges::max_element(classes, {}, claim);
    if (std::exchange(_inPlay, strongest) != strongest) _arrivingCurrency = 0;
    _arrivingCurrency = std::min(_arrivingCurrency, eventData().currencyCount);  // another event has begun
}

bool BuildEventManager::isReady() const {
    return buildWindow::claimOf(_inPlay->saved, offer(), currentTime(), TimeUtils::now().milliseconds) !=
           buildWindow::NOTHING;
}

void BuildEventManager::saveData() const { appData()->write(); }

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
    const BuildEventConfig* next = upcomingEvent();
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

std::string BuildEventManager::gameplayElementName() const {
    if (!config().gameplayElementName.empty() || !isBundleResourcesReady())
        return config().gameplayElementName;
    return content().settings.gameplayElementName;
}

// ---- now

double BuildEventManager::currentTime() const { return app()->onlineTimeManager->getTimeNow(); }

double BuildEventManager::endTime() const { return buildWindow::end(config(), eventData(), currentTime()); }

bool BuildEventManager::isEventEnded() const {
    return buildWindow::hasEnded(config(), eventData(), currentTime());
}

bool BuildEventManager::canShowBuildEventIcon() const {
    return IsEventReady() && buildWindow::isOpen(config(), eventData(), currentTime()) &&
           !buildWindow::isClosed(eventData(), currentTime());
}

bool BuildEventManager::isAvailableByLevel() const {
    return appData()->maxDoneLevel() >= config().availableFromLevel;
}

bool BuildEventManager::canShowWelcomeDialog() const {
    if (!canShowBuildEventIcon() || !isAvailableByLevel() || !isBundleResourcesReady() ||
        upgrades().areAllDone())
        return false;
    const double next = eventData().welcomeLastTime + TimeUtils::hoursToMS(WELCOME_SHOW_DELAY);
    return !eventData().isEventStarted || !eventData().welcomeShown || currentTime() >= next;
}

const BuildEventConfig* BuildEventManager::upcomingEvent() const {
    for (const BuildEventDataProvider* provider : bothClasses())
        if (const auto& published = provider->published();
            published && published->enabled && published->startTime.milliseconds > currentTime())
            return &*published;
    return nullptr;
}

bool BuildEventManager::isFarewellDue() const {
    return buildWindow::isFarewellDue(config(), eventData(), currentTime());
}

bool BuildEventManager::canShowFarewellDialog() const {
    return isFarewellDue() && isBundleSmallResourcesReady();
}

bool BuildEventManager::canPlayLevel() const {
    return isBundleResourcesReady() && nextLevel() <= config().totalLevels() && !upgrades().areAllDone();
}

// ---- what the player has seen

/// A new record is empty, but for days whose receipt came after the event that they were bought for.
void BuildEventManager::setEventStart() {
    if (eventData().isEventStarted || !canShowBuildEventIcon() || !isAvailableByLevel()) return;
    eventData().isEventStarted = true;
    eventData().welcomeLastTime = currentTime();
    eventData().firstStartDate = {currentTime()};
    appData()->levelsLoseData->resetLevelsLoseData(GameMode::BUILD_EVENT);
    saveData();
    stateChangedEvent.dispatch();
}

void BuildEventManager::setWelcomeShown() {
    eventData().welcomeShown = true;
    eventData().welcomeLastTime = currentTime();
    saveData();
}

void BuildEventManager::setFarewellShowed() {
    eventData().isFarewellShowed = true;
    saveData();
}

bool BuildEventManager::skipTutorial() const { return appData()->*_inPlay->traits().skipTutorial; }

// ---- purchases

bool BuildEventManager::canBuy(int objectId) const {
    const BuildEventUpgradeObjectsConfig* next = upgrades().next();
    return !eventData().isEventCompleted && next && next->id == objectId &&
           upgrades().priceOf(objectId) <= shownCurrency();
}

std::optional<BoughtUpgrade> BuildEventManager::buy(int objectId) {
    if (!canBuy(objectId)) return {};
    const BuildEventUpgradeObjectsConfig& object = *content().find(objectId);
    const BuildEventStateData& state = object.rules(upgrades().stateOf(objectId) + 1);
    eventData().currencyCount -= state.cost;
    eventData().raise(objectId, state.id);
    appData()->*_inPlay->traits().skipTutorial = upgrades().count() > 1;
    completeIfDone();
    const Ref<BoostersModel> present = grantPresent();
    logPurchase(state);
    saveData();
    return BoughtUpgrade{object, state, present, eventData().isEventCompleted};
}

void BuildEventManager::completeIfDone() {
    if (!upgrades().areAllDone()) return;
    eventData().isEventCompleted = true;
    eventData().completeEventTime = currentTime();
    LogHelper::registerEvent(join(_inPlay->traits().nameInAnalytics, "_event_completed"));
}

/// The one that this purchase has reached, if there is one.
Ref<BoostersModel> BuildEventManager::grantPresent() {
    const auto& gifts = content().presents.gifts;
    const auto gift = std::ranges::find(gifts, upgrades().count(), &BuildEventGiftData::progress);
    if (gift == gifts.end()) return nullptr;
    const std::vector<GiftData> items = gift->safeGiftsData();
    if (items.empty()) return nullptr;
    const int number = static_cast<int>(gift - gifts.begin()) + 1;
    GameEconomyUtil::log({ActionGE::Got, _inPlay->traits().economyPrefix + number, 1, "levelMap-decoration"});
    const bool isFinal = eventData().isEventCompleted && !config().isCard();
    const Ref present = make<BoostersModel>(
        std::vector<GiftBoosterData>(items.begin(), items.end()),
        isFinal ? BoostersModel::BUILD_EVENT_FINAL_PROGRESS_GIFT : BoostersModel::BUILD_EVENT_PROGRESS_GIFT,
        "decoration_prize");
    lives()->beginAfter(present);
    present->addReward(false);
    return present;
}

void BuildEventManager::logPurchase(const BuildEventStateData& state) const {
    constexpr int LIGHTS = 20, KEYS = 21;
    CloudLog::logDecorationEvent(Value::record({{"itemName", state.logName},
                                                {"price", state.cost},
                                                {"state", 1},
                                                {"currencyType", config().isCard() ? KEYS : LIGHTS}}));
}

// ---- levels

void BuildEventManager::earn(int amount) {
    const int before = eventData().currencyCount;
    eventData().addCurrency(amount);
    _arrivingCurrency += eventData().currencyCount - before;
}

void BuildEventManager::book(const Win& win) {
    for (BuildEventDataProvider* provider : bothClasses()) {
        const BuildEventConfig& config = provider->saved.config;
        if (config.name != win.event || config.startTime.milliseconds != win.window) continue;
        BuildEventData& data = provider->saved.data;
        if (provider == _inPlay)
            earn(win.currency);
        else
            data.addCurrency(win.currency);
        data.maxDoneLevel = std::max(data.maxDoneLevel, win.level);
        provider->lives()->onWon();
        const int levels = ++(appData()->*provider->traits().completedLevels);
        if (levels % 10 == 0)
            LogHelper::registerEvent(join(provider->traits().nameInAnalytics, "_event_10_levels_completed"));
        AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted();
        saveData();
    }
}

// ---- the offer to go on

BuildEventExtensionLocalData& BuildEventManager::offer() const {
    return DecorEventDataProvider::getInstance()->saved.extensionData;
}

bool BuildEventManager::isExtensionOffered() const {
    const double now = currentTime(), deviceNow = TimeUtils::now().milliseconds;
    return IsEventReady() && isBundleResourcesReady() && canPlayLevel() &&
           (buildExtension::isOfferedBeforeEnd(_inPlay->saved, offer(), now, deviceNow) ||
            buildExtension::isOfferedAfterEnd(_inPlay->saved, offer(), now, deviceNow));
}

/// That of an earlier event says nothing of this one.
std::optional<Date> BuildEventManager::offerEnd() const {
    const double end = offer().offerStartDate + buildExtension::OFFER_TIME;
    return end > currentTime() ? std::optional(Date{end}) : std::nullopt;
}

/// The welcome doesn't follow at its heels.
void BuildEventManager::onExtensionShown() {
    eventData().welcomeLastTime = currentTime();
    if (isEventEnded() && offer().offerStartDate == 0) offer().offerStartDate = currentTime();
    saveData();
}

Value BuildEventManager::extendedEvent() const {
    return Value::record({{"event", config().name}, {"window", config().startTime.milliseconds}});
}

void BuildEventManager::extend(const BuildEventExtensionData& bought, const Value& event) {
    BuildEventDataProvider* extendedOne = _inPlay;  // who has paid gets it, for this one if that is gone
    for (BuildEventDataProvider* provider : bothClasses())
        if (provider->saved.config.name == event["event"].text() &&
            provider->saved.config.startTime.milliseconds == event["window"].real())
            extendedOne = provider;
    buildExtension::apply(extendedOne->saved.data, bought, currentTime());
    offer().offerBought = true;
    saveData();
    refreshEventDataFromConfig();
    const int daysLeft = static_cast<int>(std::ceil((endTime() - currentTime()) / TimeUtils::DAY));
    arrivingDays = std::clamp(daysLeft - 1, 0, MOST_ARRIVING_DAYS);
    app()->cloudManager->syncPlayerData();
}

// ---- other devices, and other people

void BuildEventManager::merge(const Value& player, Value& update) {
    bool hasNews = false;
    for (BuildEventDataProvider* provider : bothClasses())
        hasNews |= provider->merge(player, update, currentTime());
    if (!hasNews) return;
    saveData();
    refreshEventDataFromConfig();
    stateChangedEvent.dispatch();
}

Value BuildEventManager::putAway() {
    Value kept;
    for (const BuildEventDataProvider* provider : bothClasses())
        if (provider->saved.data.isWorthKeeping()) kept[provider->traits().column] = toValue(provider->saved);
    return kept;
}

/// Who begins does so in the event that is on.
void BuildEventManager::takeOut(const Value& kept) {
    for (BuildEventDataProvider* provider : bothClasses()) {
        provider->saved = {.config = provider->saved.config};
        readValue(kept[provider->traits().column], provider->saved);
    }
    _arrivingCurrency = arrivingDays = 0;
    saveData();
    stateChangedEvent.dispatch();
}

void BuildEventManager::cheatEventForReviewer() {
    constexpr int FAR_ENOUGH = 100;
    if (appData()->maxDoneLevel() < FAR_ENOUGH) appData()->setMaxDoneLevel(FAR_ENOUGH);
    setEventStart();
    if (eventData().isEventStarted) setWelcomeShown();
}

/// Without the event's pictures the store is asked at once.
void BuildEventManager::showExtensionForReviewer(std::string_view product) {
    _extensionOffer = BuildEventExtensionData::of(product);
    offer().offerStartDate = 0;
    if (isBundleSmallResourcesReady())
        showDialog<BuildEventExtensionDialog>(app());
    else
        PurchaseManager::tryToPurchaseProduct(product);
}

}  // namespace game
