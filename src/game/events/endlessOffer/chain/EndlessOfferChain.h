#pragma once
#include "game/app/saves/LongPast.h"
#include "game/events/endlessOffer/EndlessOfferConfig.h"

namespace game {

/// How far the player has come in a run of the endless offer.
struct EndlessOfferUserData {
    std::string name;
    int iteration = 0;
    int lastPurchasedOfferId = 0;
    int extraBonusProgress = 0;  // bolts
    int loop = 0;                // how often the chain has begun anew
    int lastCompletedExtraBonusId = 0;
    Date lastAutoOpenDate = LONG_PAST;

    static constexpr auto fields =
        record<&EndlessOfferUserData::name, &EndlessOfferUserData::iteration,
               &EndlessOfferUserData::lastPurchasedOfferId, &EndlessOfferUserData::extraBonusProgress,
               &EndlessOfferUserData::loop, &EndlessOfferUserData::lastCompletedExtraBonusId,
               &EndlessOfferUserData::lastAutoOpenDate>();
};

/// The rules: one step after the other, and behind the last one those that repeat come again. The bolts on
/// the way open one box after the other.
struct EndlessOfferChain {
    static constexpr size_t VISIBLE = 3;

    const EndlessOfferConfig& config;
    EndlessOfferUserData& player;

    /// The first of them can be taken.
    std::vector<EndlessOfferItemData> getVisibleOffers() const;
    /// The box that the next bolts count for.
    const EndlessOfferExtraBonusData& getExtraBonusData() const;

    /// The player gets the step: moves him on. Answers the box that its bolts have opened, or nothing.
    const EndlessOfferExtraBonusData* take(const EndlessOfferItemData& step);
    /// The number of a step that was just taken, for the logs: it counts on from round to round.
    int stageOf(int id) const;
};

}  // namespace game
