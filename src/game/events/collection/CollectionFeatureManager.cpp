#include "game/events/collection/CollectionFeatureManager.h"

#include "core/Time.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/Events.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/logs/LogColumn.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/Parse.h"
#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/events/collection/album/CollectionExchange.h"
#include "game/events/collection/album/CollectionLogger.h"
#include "game/events/collection/album/CollectionMerge.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/map/LevelPack.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/FreeGifts.h"

namespace game {

namespace {

constexpr int PAGES = 10;  // that have pictures of their own in a bundle

Date serverNow() { return app()->onlineTimeManager->getDateNow(); }

template <typename T>
std::vector<Value> toValues(const std::vector<T>& things) {
    std::vector<Value> values;
    for (const T& thing : things) values.push_back(toValue(thing));
    return values;
}

/// With the collection's own avatar, where there is one.
std::vector<GiftBoosterData> asReward(const std::vector<GiftData>& gifts) {
    const auto avatars = make<CollectionAvatarDataProvider>();
    std::vector<GiftBoosterData> items;
    for (const GiftData& gift : BoosterUtil::filterGiftBoostersByAvailableList(gifts))
        items.push_back(convertToGiftBoosterData(gift, avatars.get()));
    return items;
}

/// Nothing when the game can give none of it.
Ref<BoostersModel> grantFromAlbum(const std::vector<GiftData>& gifts, std::string_view location,
                                  BoostersModel::PresentType present = BoostersModel::PRESENT_NONE) {
    const std::vector<GiftBoosterData> items = asReward(gifts);
    if (items.empty()) return nullptr;
    const auto reward = make<BoostersModel>(items, present, location);
    reward->addReward(false);
    return reward;
}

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

/// Pages of another album, or of its other half, count as none.
void CollectionFeatureManager::read() {
    constexpr std::string_view OLD_QUEUE = "collectedSetItems";
    SavedSlice::read();
    _album = {};
    readValue(collectionUserData, _album.record);
    for (const Value& saved : collectionSets) {
        auto set = fromValue<CollectionSet>(saved);
        const bool isOfAlbum =
            set.iteration == _album.record.iteration && set.collectionType == _album.record.collectionType;
        if (isOfAlbum && !set.items.empty()) _album.sets.push_back(std::move(set));
    }
    if (!_album.record.totalRewardCollected && !_album.sets.empty())
        _album.record.totalRewardCollected = _album.isAllSetsRewarded();
    for (const Value& saved : collectedItems)
        if (auto copy = fromValue<CollectionItemVO>(saved); !copy.parentObjectId.empty())
            _album.untold.push_back(std::move(copy));
    if (const Value* old = store()->find(OLD_QUEUE); old && old->isList()) {
        for (const Value& id : old->list())
            if (const CollectionSet* set = _album.getSetForItem(id.text()))
                _album.untold.push_back({id.text(), set->find(id.text())->parentObjectId});
        store()->set(OLD_QUEUE, {});
        _isChanged = true;
    }
    _config.reset();
    try {
        _config = CollectionFeatureConfig::read(collectionFeatureConfig);
    } catch (const std::exception&) {  // an old save may hold anything
    }
    _rewards.restore(collectionRewardConfig);
}

void CollectionFeatureManager::clear() {
    SavedSlice::clear();
    _album = {};
    _config.reset();
    _rewards = {};
    _delivered = {};
    _isChanged = false;
}

// ---- the calendar

bool CollectionFeatureManager::isTimeKnown() { return isServerTimeKnown(); }

bool CollectionFeatureManager::isReady() const {
    return _config && _config->enabled && ConfigValidator::isConfigFitsByVersion(*_config);
}

bool CollectionFeatureManager::eventAvailable() const {
    return IsEventReady() && _config->isOpenAt(serverNow()) &&
           data().maxDoneLevel() >= _config->availableFromLevel &&
           (_album.isSimple() || _config->grandEnabled);
}

bool CollectionFeatureManager::availableByEndDate() const {
    return _config && serverNow() < _config->endDate;
}

Date CollectionFeatureManager::endDate() const {
    return TimeUtils::now() + (_config ? _config->endDate - serverNow() : Span(0));
}

std::string CollectionFeatureManager::location() const {
    return join(_album.isSimple() ? "collection_" : "grand_collection_", eventName());
}

void CollectionFeatureManager::refreshEventData() {
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&CollectionFeatureManager::refreshEventDataFromConfig>(this));
    data().onPlayerIdChanged.addListener(on<&CollectionExchange::onPlayerChanged>(_exchange.get()));
    takeConfigs();
    chooseConfig();
    restartCountdown();
    if (!isReady()) return;
    const bool isNew = _config->iteration > userData().iteration && isTimeKnown();
    if (isNew) beginAlbum();
    if (_config->iteration == userData().iteration) userData().name = _config->name;
    if (!_config->isOpenAt(serverNow())) return;
    bundleOf(eventName())->fetch();
    if (data().maxDoneLevel() < _config->availableFromLevel - 1) return;
    _exchange->fetch(isNew ? CollectionExchange::AT_ONCE : CollectionExchange::USUAL);
    _exchange->send();
}

/// Either both have come, or nothing counts.
void CollectionFeatureManager::takeConfigs() {
    const Value &albums = eventConfig("collection_feature_config_list"),
                &rewards = eventConfig("collection_reward_config");
    if (albums.isNone() || rewards.isNone()) return;
    if (_rewards.take(rewards)) {
        collectionRewardConfig = _rewards.source();
        data().write();
    }
    if (!albums.isList() || albums == _delivered) return;
    _delivered = albums;
    _offered.clear();
    for (const Value& album : albums.list())
        guarded([&] { _offered.push_back({album, CollectionFeatureConfig::read(album)}); });
}

/// The first that runs now; between two albums the last one stays. A clock that nobody has confirmed
/// changes nothing.
void CollectionFeatureManager::chooseConfig() {
    if (_config && !isTimeKnown()) return;
    const Date now = serverNow();
    const auto next =
        std::ranges::find_if(_offered, [=](const Offered& it) { return it.config.isOpenAt(now); });
    if (next == _offered.end()) return;
    _config = next->config;
    if (std::exchange(collectionFeatureConfig, next->source) != next->source) data().write();
}

void CollectionFeatureManager::beginAlbum() {
    payDebts();
    if (userData().iteration > 0) lastIterationUserData = userData();
    userData() = {.iteration = _config->iteration, .name = _config->name};
    _album.sets.clear();
    save();
    albumClosed.dispatch();
}

/// What was earned in the last evening goes to the player before the album does.
void CollectionFeatureManager::payDebts() {
    std::vector<GiftData> debts;
    if (_rewards && _album.isMainPrizeDue()) debts = _rewards->collectionReward;
    for (const std::string& id : _album.pendingCompletedSets()) {
        CollectionSet* set = _album.findSet(id);
        set->rewarded = true;
        debts.push_back(set->giftData);
    }
    const Ref<BoostersModel> paid = grantFromAlbum(debts, "collection_set");
    if (!paid) return;
    paid->updateCounters();
    std::vector<GiftData> told(paid->items.begin(), paid->items.end());
    std::erase_if(told, [](const GiftData& gift) { return gift.bonusName == GamePlayConfig::AVATAR; });
    rewardUserWithBonus(told);
}

void CollectionFeatureManager::restartCountdown() {
    _countdown = free(_countdown);
    const bool runs = isReady() && _config->isOpenAt(serverNow());
    if (runs) {
        _countdown = make<TickTimer>((_config->endDate - serverNow()).count() + 1);
        _countdown->TimerExpiredEvent.addListener(on<&CollectionFeatureManager::onCountdownOver>(this));
        _countdown->start();
    }
    if (std::exchange(_wasRunning, runs) && !runs) albumClosed.dispatch();
}

void CollectionFeatureManager::onCountdownOver() {
    _wasRunning = false;
    albumClosed.dispatch();
    showOnMap();
}

void CollectionFeatureManager::showOnMap() {
    if (LevelPack* map = LevelPack::current()) map->updateUiIcons();
    LevelPack::ask("collection");
}

// ---- items

bool CollectionFeatureManager::canGiveItems() {
    return eventAvailable() && isResourcesReady() && !_album.sets.empty() && !_album.isAllSetsCompleted();
}

void CollectionFeatureManager::addRewardPortions(int amount) {
    if (_config) give(dropItems(_album, *_config, amount));
}

void CollectionFeatureManager::rewardUserWithUniqItem(int amount) {
    if (_config) give(dropUniqItems(_album, *_config, amount));
}

/// It is told with the next ones.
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

std::vector<SetItem> CollectionFeatureManager::takePendingReward() {
    std::vector<SetItem> items = std::exchange(userData().pendingReward, {});
    if (!items.empty()) save();
    return items;
}

void CollectionFeatureManager::saveSeenItems(std::string_view setId) {
    CollectionSet* set = _album.findSet(setId);
    if (!set || set->newItems() == 0) return;
    for (SetItem& item : set->items) item.newItem = false;
    save();
}

bool CollectionFeatureManager::checkAvailableDuplicatesTutorial() const {
    const int price = _rewards ? _rewards->lowestPrice() : 0;
    return !_album.record.duplicatesShown && price > 0 && _album.crowns() >= price;
}

// ---- what the album brings

Ref<BoostersModel> CollectionFeatureManager::welcome() {
    constexpr int RANDOM_ITEMS = 3;
    if (std::exchange(userData().welcomeShown, true)) return nullptr;
    save();
    GameEconomyUtil::setLastItemType(ItemTypeGE::COLLECTION_TUTORIAL);
    const auto reward =
        make<BoostersModel>(std::vector<GiftBoosterData>{{GamePlayConfig::COLLECTION_TUTORIAL_ITEM, 1},
                                                         {GamePlayConfig::COLLECTION_ITEM, RANDOM_ITEMS}},
                            BoostersModel::PRESENT_NONE, "collection_welcome");
    reward->addReward(false);
    return reward;
}

Ref<BoostersModel> CollectionFeatureManager::buyChest(size_t index) {
    if (!_rewards || index >= _rewards->tokenRewards.size()) return nullptr;
    const CollectionTokenRewardItem& chest = _rewards->tokenRewards[index];
    if (_album.crowns() < chest.price || chest.safeGiftData().empty()) return nullptr;
    _album.withdrawDuplicates(chest.price);
    save();
    CollectionLogger::logTokenChanged(chest.price, index);
    const Ref<BoostersModel> reward = grantFromAlbum(chest.giftsData, "collection_chest");
    _exchange->send();
    return reward;
}

CollectionFeatureManager::PaidSet CollectionFeatureManager::paySet(std::string_view setId) {
    CollectionSet* set = _album.findSet(setId);
    if (!set || !set->isSetCompleted() || std::exchange(set->rewarded, true)) return {};
    save();
    const Ref<BoostersModel> gift = grantFromAlbum({set->giftData}, "collection_set");
    CollectionLogger::logSetCompleted(set->order);
    _exchange->send();
    return {true, gift};
}

/// An empty one stays open until the studio has filled it.
bool CollectionFeatureManager::canPayMainPrize() const {
    return _rewards && _album.isMainPrizeDue() &&
           !BoosterUtil::filterGiftBoostersByAvailableList(_rewards->collectionReward).empty();
}

Ref<BoostersModel> CollectionFeatureManager::payMainPrize() {
    if (!canPayMainPrize()) return nullptr;
    const Ref<BoostersModel> prize = grantFromAlbum(_rewards->collectionReward, "collection_grand_reward",
                                                    BoostersModel::COLLECTION_TOTAL_REWARD);
    userData().totalRewardCollected = true;
    save();
    CollectionLogger::logCollectionCompleted();
    app()->cloudManager->syncPlayerData();
    return prize;
}

bool CollectionFeatureManager::tryStartGrandCollection() {
    constexpr Span MIN_EVENT_DURATION = 24h;
    const bool isDue = eventAvailable() && _config->grandStartEnabled && _album.isSimple() &&
                       _album.isAllSetsCompleted() && _album.isAllSetsRewarded() &&
                       _album.isMainPrizeTaken() && _config->endDate - serverNow() > MIN_EVENT_DURATION;
    if (!isDue) return false;
    _album.turnGrand();
    save();
    app()->cloudManager->syncPlayerData();
    _exchange->fetch(CollectionExchange::AT_ONCE);
    return true;
}

// ---- its art

EventBundle* CollectionFeatureManager::bundleOf(const std::string& name) {
    Ref<EventBundle>& bundle = _bundles[name];
    if (bundle) return bundle;
    EventBundle::Files files;
    const auto add = [&](std::string_view folder, std::string_view part) {
        const std::string set = join(name, "_", part);
        for (const char* ending : {".png", ".xml"}) files.push_back(join("{0}x/", folder, "/", set, ending));
        files.push_back(set + ".json");
    };
    add("ui", "ui");
    add("sets", "sets");
    for (const char* part : {"gifts", "chest", "grand_chest"}) add("gifts", part);
    for (int page = 1; page <= PAGES; ++page) add("pages", join("page_", page));
    bundle = make<EventBundle>(join("collections/", name), files);
    bundle->changed.addListener(on<&CollectionFeatureManager::onBundleChanged>(this));
    return bundle;
}

void CollectionFeatureManager::onBundleChanged(Object* bundle) {
    const bool isKnown = std::ranges::find(_completeBundles, bundle) != _completeBundles.end();
    if (isKnown || !static_cast<EventBundle*>(bundle)->isThere()) return;
    _completeBundles.push_back(bundle);
    showOnMap();
}

ResourceLoadLibrary CollectionFeatureManager::bundledSet(const std::string& name, std::string_view folder,
                                                         std::string_view part) {
    if (name.empty()) return {};
    const std::string set = join(name, "_", part);
    return bundleOf(name)->set(folder, set, set);
}

ResourceLoadLibrary CollectionFeatureManager::chestSet() {
    return bundledSet(eventName(), "gifts", _album.isSimple() ? "chest" : "grand_chest");
}

ResourceLoadLibrary CollectionFeatureManager::marksSet() {
    return ResourceMapper::createInstalledLibrary("collection_marks", "collection_marks");
}

// ---- logs and the server

void CollectionFeatureManager::logCollectionEvent(const DroppedItem& item, std::string_view location) {
    const bool isDuplicate = item.amount > 1;
    const int copies = _album.copies();
    const CollectionSet* set = _album.getSetForItem(item.id);
    const Value row = Value::record({{"grandCollection", !_album.isSimple()},
                                     {"isDuplicate", isDuplicate},
                                     {"itemNum", item.id},
                                     {"itemCrowns", isDuplicate ? item.rarity : 0},
                                     {"setNum", set ? set->id : ""},
                                     {"itemDuplicates", item.amount - 1},
                                     {"items", copies},
                                     {"duplicates", copies - _album.getUniqItemsAmount()},
                                     {"crowns", _album.crowns()},
                                     {"itemType", GameEconomyUtil::lastItemType()},
                                     {"location", location},
                                     {"iteration", userData().iteration}});
    using enum LogColumn;
    Parse::Post("CollectionEvent",
                withColumns(row, {PLAYER, INSTALL_DATE, IS_PAID, VERSION, MAX_DONE_LEVEL, PLATFORM}));
}

void CollectionFeatureManager::merge(const Value& player, Value& update) {
    const CollectionRecordMerge merged = mergeRecord(userData(), player["collection"]);
    if (merged.update.isNone()) return;
    if (merged.isOtherAlbum) payDebts();
    follow(_album, merged);
    save();
    update["collection"] = merged.update;
    _exchange->onSynchronized();
    if (!merged.isOtherAlbum && !merged.isOtherKind) return;
    albumClosed.dispatch();
    _exchange->fetch(CollectionExchange::AT_ONCE);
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

void CollectionFeatureManager::onSetsTaken(bool areFirst) {
    pagesChanged.dispatch();
    if (areFirst) showOnMap();
}

}  // namespace game
