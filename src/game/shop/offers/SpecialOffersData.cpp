/*
 * Reads the configuration of the special offers into groups and finds offers in them by id,
 * spending, position or product. Reading is all or nothing: one order, group or offer that can't
 * be meant throws, and no data comes back. groupBelow and offerAt go through groupById, which
 * needs at least one group, so isValid has to be asked before them.
 */
#include "game/shop/offers/SpecialOffersData.h"

#include "core/Json.h"
#include "game/shop/offers/ConfiguredOffer.h"

namespace game {

namespace {

ShowSpecialsOrder readOrder(const Value& raw) {
    const auto order = fromValue<ShowSpecialsOrder>(raw);
    // The comparisons are negated as a whole so that NaN is refused along with negative times.
    // Zero passes.
    if (!raw.isRecord() || !(order.duration >= 0 && order.delay >= 0 && order.fromLastBuy >= 0))
        throw ArgumentError("Special offers can't be timed by " + toJson(raw));
    return order;
}

IAPData readSpecialOffer(const Value& raw) {
    constexpr double DEAREST = 1000;
    IAPData offer = readOffer(raw);
    // Both ends are shut out: 0 and 1000 throw, 999.99 passes.
    if (!(offer.price > 0 && offer.price < DEAREST))
        throw ArgumentError("The special offer has no price: " + toJson(raw));
    return offer;
}

SpecialGroup readGroup(const Value& raw) {
    SpecialGroup group{require(raw, "name").text(),
                       require(raw, "from").real(),
                       require(raw, "to").real(),
                       raw["id"].integer(),
                       {}};
    for (const Value& offer : raw["offers"].list()) group.offers.push_back(readSpecialOffer(offer));
    return group;
}

// The pointer leads into the vector and holds only as long as that isn't changed.
template <typename T>
const T* lastOf(const std::vector<T>& all, auto fits) {
    const auto found = std::find_if(all.rbegin(), all.rend(), fits);
    return found == all.rend() ? nullptr : &*found;
}

}  // namespace

SpecialOffersData SpecialOffersData::fromJSON(const Value& raw) {
    if (!raw.isRecord() || !(raw["groups"].isList() || raw["groups"].isNone()))
        throw ArgumentError("These are no special offers: " + toJson(raw));
    SpecialOffersData data;
    if (!raw["config"].isNone()) data.config = readOrder(raw["config"]);
    for (const Value& group : raw["groups"].list()) data.groups.push_back(readGroup(group));
    // SpecialOffersManager's nextOffer calls back() on a group's offers, which must not be empty.
    std::erase_if(data.groups, [](const SpecialGroup& group) { return group.offers.empty(); });
    return data;
}

const SpecialGroup& SpecialOffersData::groupById(int id) const {
    if (auto* found = lastOf(groups, [&](const SpecialGroup& group) { return group.id == id; }))
        return *found;
    // With groups 0, 1 and 3, an id of 7 gives group 3, while 2 and -1 give group 0.
    return id > groups.back().id ? groups.back() : groups.front();
}

const SpecialGroup& SpecialOffersData::groupBelow(const SpecialGroup& group) const {
    // Group 3 asks for 2, but groups 1 and 0 both ask for 0, so the lowest group is its own
    // neighbour.
    return groupById(std::max(group.id, 1) - 1);
}

const SpecialGroup* SpecialOffersData::groupByPrice(double dollars) const {
    return lastOf(groups, [&](const SpecialGroup& group) {
        // Both ends belong to the range: 5 dollars fit 1 to 5 as well as 5 to 10, and the later
        // group gets them.
        return group.rangeFrom <= dollars && dollars <= group.rangeTo;
    });
}

const IAPData* SpecialOffersData::offerAt(int groupId, int index) const {
    const auto& offers = groupById(groupId).offers;
    return index >= 0 && index < std::ssize(offers) ? &offers[index] : nullptr;
}

const IAPData* SpecialOffersData::offerByProduct(std::string_view product) const {
    const IAPData* found = nullptr;
    for (const SpecialGroup& group : groups)
        for (const IAPData& offer : group.offers)
            if (offer.product == product) found = &offer;
    return found;
}

double SpecialOffersData::getPriceByOfferId(std::string_view product) const {
    const IAPData* offer = offerByProduct(product);
    return offer ? offer->price : 0;
}

}  // namespace game
