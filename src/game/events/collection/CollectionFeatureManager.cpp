#include "game/events/collection/CollectionFeatureManager.h"

#include "game/app/GamePlayConfig.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/collection/album/CollectionExchange.h"
#include "game/events/collection/album/CollectionGlobalTimer.h"
#include "game/events/collection/album/CollectionResourceManager.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/kit/tools/Clocks.h"
#include "game/rewards/Bonus.h"

namespace game {

namespace {

template <typename T>
std::vector<Value> toValues(const std::vector<T>& things) {
    std::vector<Value> values;
    for (const T& thing : things) values.push_back(toValue(thing));
    return values;
}

CollectionGlobalTimer* countdownOfAlbum() { return CollectionGlobalTimer::getInstance(); }

}  // namespace

CollectionFeatureManager::CollectionFeatureManager()
    : SavedSlice({field<&CollectionFeatureManager::collectionFeatureConfig>(),
                  field<&CollectionFeatureManager::collectionRewardConfig>(),
                  field<&CollectionFeatureManager::collectionSets>(),
                  field<&CollectionFeatureManager::collectedItems>(),
                  field<&CollectionFeatureManager::collectionUserData>(),
                  field<&CollectionFeatureManager::collectionSeenSets>()}),
      _exchange(make<CollectionExchange>(this)) {}

// ---- what is saved

void CollectionFeatureManager::save() {
    _isChanged = true;
    data().write();
}

void CollectionFeatureManager::write() {
    if (std::exchange(_isChanged, false)) {
        collectionUserData = toValue(_album.record);
        collectedItems = toValues(_album.untold);
        if (!_album.sets.empty()) collectionSets = toValues(_album.sets);
    }
    SavedSlice::write();
}

void CollectionFeatureManager::read() {
    SavedSlice::read();
    _album = CollectionAlbum::read(collectionUserData, collectionSets, collectedItems);
    readOldQueue();
    _calendar.restore(collectionFeatureConfig);
    _rewards.restore(collectionRewardConfig);
}

void CollectionFeatureManager::readOldQueue() {
    constexpr std::string_view OLD_QUEUE = "collectedSetItems";
    const Value* old = store()->find(OLD_QUEUE);
    if (!old || !old->isList()) return;
    _album.addUntold(old->list());
    store()->set(OLD_QUEUE, {});
    _isChanged = true;
}

void CollectionFeatureManager::clear() {
    SavedSlice::clear();
    _album = {};
    _calendar = {};
    _rewards = {};
    _isChanged = false;
}

Value CollectionFeatureManager::putAway() const {
    const bool isBegun = _album.record.welcomeShown || _album.copies() > 0 || !_album.untold.empty();
    return isBegun ? toValue(_album) : Value();
}

void CollectionFeatureManager::takeOut(const Value& kept) {
    _album = fromValue<CollectionAlbum>(kept);
    collectionSets = toValues(_album.sets);  // also when there are none
    lastIterationUserData.reset();
    save();
    albumClosed.dispatch();
}

// ---- the calendar

bool CollectionFeatureManager::isReady() const {
    return config() && config()->enabled && ConfigValidator::isConfigFitsByVersion(*config());
}

bool CollectionFeatureManager::eventAvailable() const {
    return IsEventReady() && config()->isOpenAt(serverTime()) &&
           data().maxDoneLevel() >= config()->availableFromLevel &&
           (_album.isSimple() || config()->grandEnabled);
}

bool CollectionFeatureManager::availableByEndDate() const {
    return config() && serverTime() < config()->endDate;
}

std::string CollectionFeatureManager::location() const {
    return join(_album.isSimple() ? "collection_" : "grand_collection_", eventName());
}

void CollectionFeatureManager::refreshEventData() {
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&CollectionFeatureManager::refreshEventDataFromConfig>(this));
    data().onPlayerIdChanged.addListener(on<&CollectionExchange::onPlayerChanged>(_exchange.get()));
    countdownOfAlbum()->timerExpired.addListener(on<&CollectionFeatureManager::onAlbumOver>(this));
    takeConfigs();
    const bool isOpen = isReady() && config()->isOpenAt(serverTime());
    countdownOfAlbum()->follow(isOpen, isOpen ? config()->endDate - serverTime() : Span(0));
    if (!isReady()) return;
    const bool isNew = config()->iteration > userData().iteration && isServerTimeKnown();
    if (isNew) beginAlbum();
    if (config()->iteration == userData().iteration) userData().name = eventName();
    if (!isOpen) return;
    CollectionResourceManager::getInstance()->bundleOf(eventName())->fetch();
    if (data().maxDoneLevel() < config()->availableFromLevel - 1) return;
    _exchange->fetch(isNew ? CollectionExchange::AT_ONCE : CollectionExchange::USUAL);
    _exchange->send();
}

/// Either both have come, or nothing counts. A clock that nobody has confirmed turns to no other album.
void CollectionFeatureManager::takeConfigs() {
    const Value &albums = eventConfig("collection_feature_config_list"),
                &rewards = eventConfig("collection_reward_config");
    if (!albums.isNone() && !rewards.isNone()) {
        if (_rewards.take(rewards)) {
            collectionRewardConfig = _rewards.source();
            data().write();
        }
        _calendar.take(albums);
    }
    if (config() && !isServerTimeKnown()) return;
    if (!_calendar.turnTo(serverTime())) return;
    collectionFeatureConfig = _calendar.source();
    data().write();
}

void CollectionFeatureManager::beginAlbum() {
    CollectionPrizes::payDebts();
    if (userData().iteration > 0) lastIterationUserData = userData();
    _album.begin(config()->iteration, eventName());
    save();
    albumClosed.dispatch();
}

void CollectionFeatureManager::onAlbumOver() {
    albumClosed.dispatch();
    EventMap::get().announce("collection");
}

bool CollectionFeatureManager::tryStartGrandCollection() {
    constexpr Span MIN_EVENT_DURATION = 24h;
    const bool isDue = eventAvailable() && config()->grandStartEnabled && _album.isSimple() &&
                       _album.isCollectionCompleted() &&
                       config()->endDate - serverTime() > MIN_EVENT_DURATION;
    if (!isDue) return false;
    _album.turnGrand();
    save();
    app()->cloudManager->syncPlayerData();
    _exchange->fetch(CollectionExchange::AT_ONCE);
    return true;
}

// ---- items

bool CollectionFeatureManager::canGiveItems() {
    return eventAvailable() && CollectionResourceManager::getInstance()->isResourcesReady() &&
           !_album.sets.empty() && !_album.isAllSetsCompleted();
}

void CollectionFeatureManager::addRewardPortions(int amount) {
    if (config()) give(dropItems(_album, *config(), amount));
}

void CollectionFeatureManager::rewardUserWithUniqItem(int amount) {
    if (config()) give(dropUniqItems(_album, *config(), amount));
}

void CollectionFeatureManager::rewardUserWithTutorialItem() { give(dropTutorialItem(_album)); }

/// Candies make up for what had no room. The logs tell each copy with what the player has in the end.
void CollectionFeatureManager::give(const CollectionDrop& drop) {
    for (const SetItem& item : drop.items) {
        for (DroppedItem& before : logItemsCache)
            if (before.id == item.id) before.amount = item.amount;
        const CollectionSet* set = _album.getSetForItem(item.id);
        logItemsCache.push_back({item.order, set ? set->order : 0, item.rarity, item.amount, item.id});
    }
    if (drop.left > 0) updateBonus(GamePlayConfig::BONUS_CANDY, drop.left);
    save();
    _exchange->send();
}

std::optional<EventFacts::Treasure> CollectionFeatureManager::tellNextItem(std::string_view location) {
    if (logItemsCache.empty()) return {};
    const DroppedItem item = logItemsCache.front();
    logItemsCache.erase(logItemsCache.begin());
    CollectionLogger::logCollectionEvent(item, location);
    return EventFacts::Treasure{.order = item.order,
                                .page = item.setOrder,
                                .crowns = item.isDouble() ? std::optional(item.rarity) : std::nullopt};
}

}  // namespace game
