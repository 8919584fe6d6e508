#pragma once
#include <climits>
#include <limits>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/shop/products/IAPData.h"

namespace game {

/// When special offers come. What the configuration leaves out means "never".
struct ShowSpecialsOrder {
    double duration = 0, delay = 0;                           // hours: of an offer, and of the pause after it
    double fromLastBuy = std::numeric_limits<double>::max();  // hours of rest after a purchase
    int minLevel = INT_MAX;

    static constexpr auto fields =
        record<Named<"offerDuration", &ShowSpecialsOrder::duration>, &ShowSpecialsOrder::delay,
               Named<"hoursFromLastBuy", &ShowSpecialsOrder::fromLastBuy>,
               Named<"fromLevel", &ShowSpecialsOrder::minLevel>>();
};

/// The offers for players who spend so many US dollars at a time, in their order.
struct SpecialGroup {
    std::string name;
    double rangeFrom = 0, rangeTo = 0;
    int id = 0;
    std::vector<IAPData> offers;  // never empty
};

/// The configuration of the special offers. Where several groups or offers fit a question, the last answers.
struct SpecialOffersData {
    std::optional<ShowSpecialsOrder> config;
    std::vector<SpecialGroup> groups;

    /// Throws at what can't be meant. Groups without offers are left out.
    static SpecialOffersData fromJSON(const Value& raw);
    bool isValid() const { return config && !groups.empty(); }

    /// An id beyond the last group's gives that one, any other unknown id the first. There must be groups.
    const SpecialGroup& groupById(int id) const;
    const SpecialGroup& groupBelow(const SpecialGroup& group) const;
    const SpecialGroup* groupByPrice(double dollars) const;

    const IAPData* offerAt(int groupId, int index) const;
    const IAPData* offerByProduct(std::string_view product) const;
    /// In US dollars; 0 for what isn't offered.
    double getPriceByOfferId(std::string_view product) const;
};

}  // namespace game
