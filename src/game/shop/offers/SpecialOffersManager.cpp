/*
 * Decides which special offer a player gets and when, from a saved configuration and a saved
 * history. Asking for the current offer drops one that has run out, then returns the running one
 * or, if one is due, begins the next. A purchase goes into the same history, chooses the group by
 * what the player spends and starts that group from its first offer. Methods change a copy of the
 * history, which lasts only through saveHistory. Outside the cheats a new configuration waits
 * until no offer runs, since the history knows offers only by group id and index.
 */
#include "game/shop/offers/SpecialOffersManager.h"

#include <numeric>

#include "game/app/AppData.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/offers/ConfiguredOffer.h"
#include "game/shop/offers/SpecialOfferSaveData.h"
#include "game/shop/products/IAPPriceData.h"

namespace game {

namespace {

double hoursSince(double time) { return TimeUtils::msToHours(TimeUtils::now().milliseconds - time); }
double hoursAgo(double hours) { return TimeUtils::now().milliseconds - TimeUtils::hoursToMS(hours); }

void saveHistory(const IAPSavedData& history) {
    appData()->specialOffers->IAPStory = toValue(history);
    appData()->write();
}

void adoptSpecialOffers(const Value& raw) {
    if (raw.isNone()) return;
    guarded([&] {
        // The result is dropped and the raw value saved, which config() reads anew at each call.
        SpecialOffersData::fromJSON(raw);  // only what can be read is kept
        appData()->specialOffers->config = raw;
        appData()->write();
    });
}

void dropEndedOffers(const ShowSpecialsOrder& order, IAPSavedData& history) {
    const auto hasEnded = [&](const ShowedOfferData& offer) {
        return !(hoursSince(offer.lastShowTime) < order.duration);
    };
    if (std::erase_if(history.showedOffersList, hasEnded) > 0) saveHistory(history);
}

bool isOfferRunning(const IAPSavedData& history) {
    return !history.isFirstShow && !history.showedOffersList.empty();
}

bool isOfferDue(const ShowSpecialsOrder& order, const IAPSavedData& history) {
    // With a duration of 24 and a delay of 12, an offer begun 30 hours ago gives 6, a pause; 36
    // hours ago gives 12, and the pause is over. The time LONG_AGO, set by a purchase, lies far
    // beyond any usual pause.
    const double sinceEnd = hoursSince(history.lastShowTime) - order.duration;
    const bool isPause = !history.isFirstShow && sinceEnd >= 0 && sinceEnd < order.delay;
    return !isPause && hoursSince(history.lastIAPTime) >= order.fromLastBuy;
}

/// After a group's last offer the player goes through it again, if that was bought, or else one group down.
ShowedOfferData nextOffer(const SpecialOffersData& data, const IAPSavedData& history, double start) {
    const SpecialGroup& group = data.groupById(history.lastGroupId);
    // An index of -1, as after a purchase, leads to offer 0. std::ssize keeps the comparison
    // signed; against size() the -1 would count as huge. The result carries group.id, since
    // groupById may have answered with another group than the one saved.
    if (history.lastOfferIndex < std::ssize(group.offers) - 1)
        return {start, group.id, std::max(history.lastOfferIndex + 1, 0)};
    const auto& bought = history.boughtIAPIds;
    // Only the latest purchase counts here.
    const bool stays = !bought.empty() && bought.back() == group.offers.back().product;
    return {start, stays ? group.id : data.groupBelow(group).id, 0};
}

void beginOffer(const ShowedOfferData& offer, IAPSavedData& history) {
    history.lastGroupId = offer.groupId;
    history.lastOfferIndex = offer.offerIndex;
    // The same start is kept twice: the list's entry ends the offer, lastShowTime measures the
    // pause after it.
    history.lastShowTime = offer.lastShowTime;
    history.isFirstShow = false;
    history.showedOffersList = {offer};
    saveHistory(history);
}

std::optional<IAPData> asSpecialOffer(const IAPData* configured, const ShowSpecialsOrder& order,
                                      double start) {
    if (!configured) return {};
    IAPData offer = *configured;
    offer.saleType = IAPData::SALE_SPECIAL_OFFER;
    offer.level = order.minLevel;
    // For 24 hours begun 6 hours ago this gives 18 hours, or 1080 minutes.
    offer.timeremaining = TimeUtils::hoursToMinutes(order.duration - hoursSince(start));
    setShownPrices(offer, offer.formattedPrice());
    return offer;
}

/// One large purchase lifts the player at once, a small one lowers him only slowly.
double usualSpending(const std::vector<double>& prices) {
    // Prices of 2, 4 and 30 average 12, so the last one wins with 30; another purchase of 4 then
    // gives the average, 10. The list must not be empty.
    return std::max(std::accumulate(prices.begin(), prices.end(), 0.0) / prices.size(), prices.back());
}

}  // namespace

void SpecialOffersManager::setExternalGroupsConfig() {
    if (const SpecialOffersData data = config(); data.isValid()) {
        IAPSavedData story = history();
        // Without this an offer whose time is over would still count as running and hold the new
        // configuration back.
        dropEndedOffers(*data.config, story);
        if (isOfferRunning(story)) return;
    }
    adoptSpecialOffers(RemoteConfigSlots::instance().specialOffersConfig);
}

SpecialOffersData SpecialOffersManager::config() {
    const Value& saved = appData()->specialOffers->config;
    try {
        return saved.isNone() ? SpecialOffersData() : SpecialOffersData::fromJSON(saved);
    } catch (const Error&) {
        return {};  // older versions saved whatever came
    }
}

IAPSavedData SpecialOffersManager::history() {
    return fromValue<IAPSavedData>(appData()->specialOffers->IAPStory);
}

std::optional<IAPData> SpecialOffersManager::getSpecialOfferData() {
    if (!appData()->wasAnyPurchase) return {};
    const SpecialOffersData data = config();
    if (!data.isValid() || appData()->maxDoneLevel() < data.config->minLevel) return {};
    IAPSavedData story = history();
    dropEndedOffers(*data.config, story);
    if (!isOfferRunning(story)) {
        if (!isOfferDue(*data.config, story)) return {};
        // From here on the list has an entry in either case, as front() below needs.
        beginOffer(nextOffer(data, story, TimeUtils::now().milliseconds), story);
    }
    const ShowedOfferData& running = story.showedOffersList.front();
    return asSpecialOffer(data.offerAt(running.groupId, running.offerIndex), *data.config,
                          running.lastShowTime);
}

std::optional<IAPData> SpecialOffersManager::getSpecialOfferItemByProduct(std::string_view product) const {
    const SpecialOffersData data = config();
    if (!data.isValid()) return {};
    // Found whether it runs or not; the time left is counted from the offer that began last.
    return asSpecialOffer(data.offerByProduct(product), *data.config, history().lastShowTime);
}

void SpecialOffersManager::saveIAPPurchase(std::string_view product) {
    IAPSavedData story = history();
    story.boughtIAPIds.emplace_back(product);
    story.boughtIAPPrices.push_back(IAPPriceData::getPriceByProduct(product));
    story.lastIAPTime = TimeUtils::now().milliseconds;
    story.lastShowTime = IAPSavedData::LONG_AGO;  // the rest after a purchase takes the place of the pause
    story.lastOfferIndex = -1;
    if (const SpecialOffersData data = config(); data.isValid()) {
        // Only the bought offer ends; another one runs on. An entry that the configuration no
        // longer knows stays as well.
        std::erase_if(story.showedOffersList, [&](const ShowedOfferData& running) {
            const IAPData* offer = data.offerAt(running.groupId, running.offerIndex);
            return offer && offer->product == product;
        });
        // If no group covers the amount, the player stays in the last one.
        if (auto* group = data.groupByPrice(usualSpending(story.boughtIAPPrices)))
            story.lastGroupId = group->id;
    }
    saveHistory(story);
}

// ---- for developers

/// Below the lowest group comes the highest, so that all offers can be seen.
void SpecialOffersManager::cheatsSetNextOffer() {
    const SpecialOffersData data = config();
    if (!data.isValid()) return;
    IAPSavedData story = history();
    ShowedOfferData next = nextOffer(data, story, hoursAgo(0.5));
    const SpecialGroup& group = data.groupById(story.lastGroupId);
    // Back at offer 0 after a later index means the group was finished, and a group below with the
    // same id means it was the lowest. The highest is then looked up as number of groups minus
    // one, which takes the ids to count up from 0.
    if (story.lastOfferIndex >= 0 && next.offerIndex == 0 && data.groupBelow(group).id == story.lastGroupId)
        next.groupId = data.groupById(std::ssize(data.groups) - 1).id;
    beginOffer(next, story);
}

void SpecialOffersManager::cheatClearOfferByTime() {
    constexpr double TEN_MINUTES = 1.0 / 6;
    const SpecialOffersData data = config();
    if (!data.isValid()) return;
    IAPSavedData story = history();
    // Both times lie ten minutes beyond their waits, so isOfferDue finds neither a pause nor a
    // rest after a purchase.
    story.lastShowTime = hoursAgo(data.config->delay + data.config->duration + TEN_MINUTES);
    story.lastIAPTime = hoursAgo(data.config->fromLastBuy + TEN_MINUTES);
    story.showedOffersList.clear();
    saveHistory(story);
}

void SpecialOffersManager::cheatClearShowedOffer() {
    IAPSavedData story = history();
    // lastShowTime stays: if the offer had time left, sinceEnd in isOfferDue is negative, which is
    // no pause, and the next may begin at once.
    story.showedOffersList.clear();
    saveHistory(story);
}

// Unlike setExternalGroupsConfig, this doesn't wait for a running offer to end.
void SpecialOffersManager::cheatSetConfigA() {
    adoptSpecialOffers(RemoteConfigSlots::instance().specialOffersConfig);
}
void SpecialOffersManager::cheatSetConfigB() {
    adoptSpecialOffers(RemoteConfigSlots::instance().specialOffersConfigB);
}

}  // namespace game
