#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/endlessOffer/EndlessOfferGlobalTimer.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/BoostersModel.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseLedger.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

constexpr std::string_view SOURCE = "endless_offer", BOLTS = "bolts";

int economyTypeOf(std::string_view product) {
    constexpr std::pair<std::string_view, int> TYPES[] = {{"endless_offer_1", ItemTypeGE::EndlessOffer_1},
                                                          {"endless_offer_2", ItemTypeGE::EndlessOffer_2},
                                                          {"endless_offer_3", ItemTypeGE::EndlessOffer_3},
                                                          {"endless_offer_4", ItemTypeGE::EndlessOffer_4}};
    const auto* found = std::ranges::find(TYPES, product, &std::pair<std::string_view, int>::first);
    return found == std::end(TYPES) ? 0 : found->second;
}

/// What can't be given now gives nothing, and the rest goes on.
Ref<BoostersModel> grantAll(const std::vector<GiftData>& gifts, BoostersModel::PresentType present) {
    const auto usable = BoosterUtil::filterGiftBoostersByAvailableList(gifts);
    if (usable.empty()) return nullptr;
    const auto reward =
        make<BoostersModel>(std::vector<GiftBoosterData>(usable.begin(), usable.end()), present, SOURCE);
    reward->addReward();
    return reward;
}

/// As the shop's books have it.
IAPItemData countsOf(const std::vector<GiftData>& gifts) {
    const auto count = [&](std::string_view name) {
        const auto found = std::ranges::find(gifts, name, &GiftData::bonusName);
        return found == gifts.end() ? 0 : found->count;
    };
    return {count("diamonds"), count("bomb1"), count("bomb2"), count("bomb3"), count("mitten")};
}

}  // namespace

EndlessOfferFeatureManager::EndlessOfferFeatureManager()
    : SavedSlice({field<&EndlessOfferFeatureManager::endlessOfferConfig>(),
                  field<&EndlessOfferFeatureManager::_savedUserData>({}, {}, USER_DATA)}) {}

void EndlessOfferFeatureManager::write() {
    const Value now = toValue(endlessOfferUserData);
    if (now != toValue(fromValue<EndlessOfferUserData>(_savedUserData))) _savedUserData = now;
    SavedSlice::write();
}

void EndlessOfferFeatureManager::read() {
    SavedSlice::read();
    endlessOfferUserData = fromValue<EndlessOfferUserData>(_savedUserData);
    _config.restore(endlessOfferConfig);
}

void EndlessOfferFeatureManager::clear() {
    SavedSlice::clear();
    endlessOfferUserData = {};
    _config = {};
}

// ---- the calendar

bool EndlessOfferFeatureManager::isReady() const { return _config && _config->isOpenAt(serverTime()); }

/// Switched off, it keeps its steps, because one of them may be paid for.
void EndlessOfferFeatureManager::refreshEventData() {
    const bool isNew = _config.takeOrSwitchOff(eventConfig("endless_offer_config"));
    if (isNew) {
        endlessOfferConfig = _config.source();
        data().write();
    }
    if (isReady() && _config->iteration > endlessOfferUserData.iteration) {
        endlessOfferUserData = {.name = _config->name, .iteration = _config->iteration};
        data().write();
    }
    if (isNew) chainChanged.dispatch();  // also when it is over for now
    if (isReady()) _pictures->fetch(_config->name);
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&EndlessOfferFeatureManager::countDown>(this));
    countDown();
}

void EndlessOfferFeatureManager::countDown() {
    auto* timer = EndlessOfferGlobalTimer::getInstance();
    timer->timerExpired.addListener(on<&EndlessOfferFeatureManager::leaveMap>(this));
    timer->follow(isReady(), isReady() ? _config->endDate - serverTime() : Span(0));
}

void EndlessOfferFeatureManager::leaveMap() { EventMap::get().updateIcons(); }

bool EndlessOfferFeatureManager::isOffered() const {
    return IsEventReady() && data().maxDoneLevel() >= _config->availableFromLevel;
}

Date EndlessOfferFeatureManager::getEndDate() const { return onDevice(_config->endDate); }

bool EndlessOfferFeatureManager::canAutoOpenDialog() const {
    return isOffered() && (_newGameSession ||
                           !TimeUtils::isTheSameDays(endlessOfferUserData.lastAutoOpenDate, serverTime()));
}

void EndlessOfferFeatureManager::onAutoOpened() {
    _newGameSession = false;
    endlessOfferUserData.lastAutoOpenDate = serverTime();
    data().write();
}

// ---- a step is taken

std::string EndlessOfferFeatureManager::location() const {
    return join(SOURCE, "_", endlessOfferUserData.iteration);
}

bool EndlessOfferFeatureManager::isNext(const EndlessOfferItemData& step) {
    return _config && chain().getVisibleOffers().front().id == step.id;
}

void EndlessOfferFeatureManager::purchaseOffer(const EndlessOfferItemData& step) {
    if (!isReady() || !isNext(step)) return;
    if (!step.isFree()) {
        PurchaseManager::tryToPurchaseProduct(step.product, location());
        return;
    }
    give(step, true);
    for (const GiftData& gift : step.gifts)
        GameEconomyUtil::log({.action = ActionGE::Got,
                              .itemType = BoosterUtil::getBoosterGameEconomyType(gift.bonusName),
                              .itemAmount = gift.count,
                              .location = location(),
                              .stage = chain().stageOf(step.id)});
}

/// All of it reaches the disk together. Who shows it comes last, and may fail: it is given all the same.
void EndlessOfferFeatureManager::give(const EndlessOfferItemData& step, bool isNextStep) {
    EndlessOfferItemPurchaseVO given;
    if (isNextStep) {
        given.step = step;
        const EndlessOfferExtraBonusData* box = chain().take(step);
        if (step.extraBonus > 0) CommonLogger::logCurrencyEarned(BOLTS, SOURCE, step.extraBonus);
        if (box) given.boxReward = open(*box, chain().stageOf(step.id));
    }
    given.reward = grantAll(step.gifts, BoostersModel::PRESENT_NONE);
    data().write();
    guarded([&] { itemPurchased.dispatch(given); });
}

Ref<BoostersModel> EndlessOfferFeatureManager::open(const EndlessOfferExtraBonusData& box, int stage) {
    for (const GiftData& gift : BoosterUtil::filterGiftBoostersByAvailableList(box.gifts))
        GameEconomyUtil::log({.action = ActionGE::Spent,
                              .itemType = ItemTypeGE::EndlessOffer_Lightning,
                              .itemAmount = box.maxCapacity,
                              .location = location(),
                              .itemPType = BoosterUtil::getBoosterGameEconomyType(gift.bonusName),
                              .itemPAmount = gift.count,
                              .stage = stage});
    CommonLogger::logCurrencySpend(BOLTS, SOURCE, box.maxCapacity);
    return grantAll(box.gifts, BoostersModel::ENDLESS_OFFER_EXTRA_BONUS);
}

// ---- the store

Value EndlessOfferFeatureManager::contents(std::string_view product) {
    if (!_config) return {};
    EndlessOfferItemData step = chain().getVisibleOffers().front();
    if (step.product != product) {
        const auto sold = std::ranges::find(_config->offers, product, &EndlessOfferItemData::product);
        if (sold == _config->offers.end()) return {};
        step = *sold;
    }
    const Value counts = toValue(countsOf(step.gifts));
    Value contents = toValue(step);
    for (const auto& [name, count] : counts.members()) contents[name] = count;
    contents["iteration"] = endlessOfferUserData.iteration;
    return contents;
}

/// What was paid for is always given. The chain moves on only if it still waits for this step.
bool EndlessOfferFeatureManager::onItemPurchased(const PurchaseRequest& purchase) {
    auto step = fromValue<EndlessOfferItemData>(purchase.contents);
    if (step.gifts.empty()) step.gifts = fromValue<IAPItemData>(purchase.contents).gifts();
    if (step.gifts.empty()) return false;
    const bool isOfThisRun = purchase.contents["iteration"].integer() == endlessOfferUserData.iteration;
    give(step, isOfThisRun && isNext(step));
    GameEconomyUtil::log({.action = ActionGE::Bought,
                          .itemType = economyTypeOf(purchase.product),
                          .itemAmount = 1,
                          .location = location(),
                          .stage = _config ? chain().stageOf(step.id) : step.id});
    return true;
}

void EndlessOfferFeatureManager::cheatResetUserData() {
    endlessOfferUserData = {};
    refreshEventDataFromConfig();
    data().write();
}

}  // namespace game
