/*
 * Turns the configured lists into starter packs, triggers and ladder segments, and picks the next
 * pack of the ladder. Each pack that is read passes through completed(), which fills in prices and
 * times by two rules: group A counts days from the first launch, group B minutes from the pack's
 * own start. The lists are sorted last, and the lookups and nextOnLadder() work on them without
 * changing them.
 */
#include "game/shop/offers/StarterPacksData.h"

#include <cmath>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/offers/ConfiguredOffer.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

constexpr int NO_REPEAT_DAYS = 10000, USUAL_PACK_MINUTES = 24 * 60, GROUP_A_DISCOUNT = 80;

/// Whatever the configuration says.
constexpr struct {
    std::string_view packType;
    IAPItemData contents;
} GROUP_A_GOODS[] = {{"green offer", {100, 3, 3, 3, 0}},
                     {"purple offer", {300, 0, 0, 0, 0}},
                     {"orange offer", {50, 15, 0, 0, 0}}};

void completeGroupA(IAPData& pack) {
    // The position in GROUP_A_PACKS, 0 to 2, also picks the row of GROUP_A_GOODS, so both tables
    // must keep the same order and length.
    const auto index =
        std::ranges::find(StarterPacksData::GROUP_A_PACKS, pack.product) - StarterPacksData::GROUP_A_PACKS;
    pack.id = index + 1;
    pack.packType = GROUP_A_GOODS[index].packType;
    pack.contents = GROUP_A_GOODS[index].contents;
    pack.discount = GROUP_A_DISCOUNT;

    if (pack.repeat == -1) pack.repeat = NO_REPEAT_DAYS;
    const double days = (TimeUtils::now().milliseconds - appData()->firstLaunchTime()) / TimeUtils::DAY;
    // On day 13, with startDay 2, repeat 5 and duration 3, the phase is 11 mod 5 = 1 day and 2
    // days remain. On day 16 the phase is 4 and -1 day remains: the pack rests until the next
    // round.
    const double phase = std::fmod(days - pack.startDay, pack.repeat);
    pack.timepassed = TimeUtils::daysToMinutes(phase);
    pack.timeremaining = TimeUtils::daysToMinutes(pack.duration - phase);
}

void completeGroupB(IAPData& pack) {
    pack.timepassed = TimeUtils::msToMinutes(TimeUtils::now().milliseconds - pack.startTime);
    pack.timeremaining = (pack.duration == 0 ? USUAL_PACK_MINUTES : pack.duration) - pack.timepassed;
}

template <typename T, typename Key, typename Wanted>
const T* firstWith(const std::vector<T>& all, Key T::*key, const Wanted& wanted) {
    const auto found = std::ranges::find_if(all, [&](const T& one) { return one.*key == wanted; });
    return found == all.end() ? nullptr : &*found;
}

}  // namespace

StarterPacksData StarterPacksData::fromJSON(const Value& packs, const Value& triggers,
                                            const Value& segments) {
    if (!packs.isList()) throw ArgumentError("These are no starter packs: " + toJson(packs));
    StarterPacksData data;
    for (const Value& raw : packs.list())
        if (!raw.isNone() && isValidStarterPackProductId(require(raw, "product").text()))
            data.packs.push_back(completed(readOffer(raw)));
    for (const Value& raw : triggers.list())
        if (auto trigger = StarterPackTrigger::fromConfig(raw)) data.triggers.push_back(*trigger);
    readValue(segments, data.segments);
    // nextOnLadder() takes segments by position and the last one as the highest, so it needs this
    // order.
    std::ranges::sort(data.packs, {}, &IAPData::id);
    std::ranges::sort(data.triggers, {}, &StarterPackTrigger::id);
    std::ranges::sort(data.segments, {}, &Segment::id);
    return data;
}

bool StarterPacksData::isValidStarterPackProductId(std::string_view product) {
    return Product::is(product, Product::STARTER_PACK);
}

bool StarterPacksData::isGroupA(std::string_view product) {
    return std::ranges::count(GROUP_A_PACKS, product);
}

IAPData StarterPacksData::completed(IAPData pack) {
    isGroupA(pack.product) ? completeGroupA(pack) : completeGroupB(pack);
    pack.saleType = IAPData::SALE_STARTER;
    pack.price = IAPPriceData::getPriceByProduct(pack.product);
    setShownPrices(pack, join("$", pack.price));
    return pack;
}

const IAPData* StarterPacksData::packByProduct(std::string_view product) const {
    return firstWith(packs, &IAPData::product, product);
}

const Segment* StarterPacksData::segmentById(int id) const { return firstWith(segments, &Segment::id, id); }

std::optional<IAPData> StarterPacksData::nextOnLadder(const std::optional<IAPData>& last,
                                                      int propositionGroup, int levelsDone,
                                                      int forcedSegment) const {
    // These are positions in the list, not ids: 100 levels done begin at the second segment, 99 at
    // the fourth.
    const size_t start = levelsDone > LEVEL_FOR_SEGMENT_ONE ? 1 : 3;
    if (start >= segments.size()) return {};
    const Segment* rung = forcedSegment ? segmentById(forcedSegment)
                          : last        ? segmentById(last->segmentID)
                                        : nullptr;
    if (!rung) rung = &segments[start];
    const int shown = last && !forcedSegment ? std::max(last->propositionsShowedBySegment, 0) : 0;
    // With a limit of 2, shown 0 and 1 stay on the rung and are noted as 1 and 2. Shown 2 moves to
    // id + 1, which needs ids without gaps, and notes 1; on the last rung it stays there and
    // counts from 1 again.
    const bool isUsedUp = shown >= rung->propositionsShowedLimit;
    const int segmentID = isUsedUp && rung->id < segments.back().id ? rung->id + 1 : rung->id;

    // A copy, so that the configured pack keeps its own values.
    for (IAPData pack : packs) {
        if (pack.segmentID != segmentID || pack.group != propositionGroup) continue;
        pack.previousSegmentID = rung->id;
        pack.propositionsShowedBySegment = isUsedUp ? 1 : shown + 1;
        if (pack.duration == 0) pack.duration = USUAL_PACK_MINUTES;
        return pack;
    }
    return {};
}

}  // namespace game
