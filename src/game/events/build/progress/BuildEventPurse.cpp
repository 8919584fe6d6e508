/*
 * Adds what levels pay to the record of the event in play and spends it on the next upgrade.
 * Earned currency is in the record at once, but _arriving holds it back until onArrived, and
 * purchases are measured by shown(), which leaves it out. buy pays, raises the state, marks
 * completion, grants a present and logs, then saves it all with one write.
 */
#include "game/events/build/progress/BuildEventPurse.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/build/BuildEventManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/rewards/BoostersModel.h"

namespace game {

namespace {

BuildEventData& record() { return theBuildEvent()->eventData(); }
const BuildEventDataProvider::Class& traits() { return theBuildEvent()->inPlay()->traits(); }

void completeIfDone() {
    if (!theBuildEvent()->upgrades().areAllDone()) return;
    record().isEventCompleted = true;
    // BuildEventWindow treats the event as closed one hour after this time; until it is set, NEVER
    // keeps that from happening.
    record().completeEventTime = serverTime().milliseconds;
    LogHelper::registerEvent(join(traits().nameInAnalytics, "_event_completed"));
}

/// The one that this purchase has reached, if there is one.
Ref<BoostersModel> grantPresent() {
    const auto& gifts = theBuildEvent()->content().presents.gifts;
    // Matched by equality, so a present belongs to one exact count: with gifts at 3 and 6, a count
    // of 4 finds none.
    const auto gift =
        std::ranges::find(gifts, theBuildEvent()->upgrades().count(), &BuildEventGiftData::progress);
    if (gift == gifts.end()) return nullptr;
    const std::vector<GiftData> items = gift->safeGiftsData();
    if (items.empty()) return nullptr;
    // Counted from one: the gift at index 2 is logged as the prefix plus 3.
    const int number = static_cast<int>(gift - gifts.begin()) + 1;
    GameEconomyUtil::log({ActionGE::Got, traits().economyPrefix + number, 1, "levelMap-decoration"});
    // Relies on completeIfDone having run before.
    const bool isFinal = record().isEventCompleted && !theBuildEvent()->config().isCard();
    const Ref present = make<BoostersModel>(
        std::vector<GiftBoosterData>(items.begin(), items.end()),
        isFinal ? BoostersModel::BUILD_EVENT_FINAL_PROGRESS_GIFT : BoostersModel::BUILD_EVENT_PROGRESS_GIFT,
        "decoration_prize");
    theBuildEvent()->lives()->beginAfter(present);
    present->addReward(false);
    return present;
}

void logPurchase(const BuildEventStateData& state) {
    constexpr int LIGHTS = 20, KEYS = 21;
    CloudLog::logDecorationEvent(
        Value::record({{"itemName", state.logName},
                       {"price", state.cost},
                       {"state", 1},
                       {"currencyType", theBuildEvent()->config().isCard() ? KEYS : LIGHTS}}));
}

}  // namespace

int BuildEventPurse::shown() const { return record().currencyCount - _arriving; }

void BuildEventPurse::earn(int amount) {
    const int before = record().currencyCount;
    record().addCurrency(amount);
    // The real growth is measured, as the record may add more than the amount: from 40 to 60, 20
    // are arriving.
    _arriving += record().currencyCount - before;
}

void BuildEventPurse::follow(bool isAnotherRecord) {
    // No more may be held back than there is. With 30 arriving and a new sum of 20, it drops to 20
    // and shown() gives 0, not -10.
    _arriving = isAnotherRecord ? 0 : std::min(_arriving, record().currencyCount);
}

bool BuildEventPurse::canBuy(int objectId) const {
    const BuildEventUpgradeObjectsConfig* next = theBuildEvent()->upgrades().next();
    return next && next->id == objectId && affordable() > 0;
}

int BuildEventPurse::affordable(int more) const {
    return theBuildEvent()->upgrades().affordable(shown() + more);
}

std::optional<BoughtUpgrade> BuildEventPurse::buy(int objectId) {
    if (!canBuy(objectId)) return {};
    const BuildUpgrades upgrades = theBuildEvent()->upgrades();
    // canBuy has matched the id with next(), and the unchecked find relies on that.
    const BuildEventUpgradeObjectsConfig& object = *theBuildEvent()->content().find(objectId);
    const BuildEventStateData& state = object.rules(upgrades.stateOf(objectId) + 1);
    record().currencyCount -= state.cost;
    record().raise(objectId, state.id);
    theBuildEvent()->inPlay()->skipTutorial() = upgrades.count() > 1;
    // Comes before the present, whose kind depends on isEventCompleted.
    completeIfDone();
    const Ref<BoostersModel> present = grantPresent();
    logPurchase(state);
    appData()->write();
    // Object and state are handed out as references into the content, so the result must not
    // outlive it.
    return BoughtUpgrade{object, state, present, record().isEventCompleted};
}

}  // namespace game
