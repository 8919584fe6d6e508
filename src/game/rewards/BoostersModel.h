#pragma once
#include "core/Hold.h"
#include "game/app/Framework.h"
#include "game/rewards/GiftBoosterData.h"

namespace game {

/// A reward. It is granted and saved first, and shown afterwards, so that nothing can come between:
///     auto reward = make<BoostersModel>(items, BoostersModel::COLLECTIBLES_PRESENT1, "candy_prize");
///     reward->addReward();
///     addController(make<RewardEffectController>(reward));
class BoostersModel : public Object {
public:
    /// What the items come out of.
    enum PresentType {
        PRESENT_NONE,
        COLLECTIBLES_PRESENT1,
        COLLECTIBLES_PRESENT2,
        COLLECTIBLES_PRESENT3,
        EXPEDITION_EMPTY,
        EXPEDITION_PRESENT,
        EXPEDITION_FINAL_PRESENT,
        LEVEL_UP_PRESENT,
        TRAVEL_PRESENT,
        COMPETITION_EMPTY,
        COMPETITION_PRIZE_COPPER,
        COMPETITION_PRIZE_BRONZE,
        COMPETITION_PRIZE_SILVER,
        COMPETITION_PRIZE_GOLD,
        SEASON_PASS_FREE_BOX,
        SEASON_PASS_GOLD_BOX_1,
        SEASON_PASS_GOLD_BOX_2,
        SEASON_PASS_FIRST_PAID,
        SEASON_PASS_UNCLAIMED,
        SEASON_PASS_DOUBLE,
        BUILD_EVENT_PROGRESS_GIFT,
        BUILD_EVENT_FINAL_PROGRESS_GIFT,
        COLLECTION_TOTAL_REWARD,
        SEASON_PASS_BONUS_BANK,
        ENDLESS_OFFER_EXTRA_BONUS,
        FORTUNE_WHEEL_PRIZE
    };

    /// Without a location analytics isn't told.
    explicit BoostersModel(std::vector<GiftBoosterData> items, PresentType presentType = PRESENT_NONE,
                           std::string_view location = {});

    const std::vector<GiftBoosterData> items;
    PresentType presentType;
    const std::string location;

    /// Grants all items in one save. Unless instantly, the counters on the screen keep their numbers until
    /// `updateCounters`, which the effect calls when the items have flown.
    void addReward(bool updateInstantly = true);
    void updateCounters();
    /// One more thing for `updateCounters` to do; an id counts once.
    void registerUpdateCounterStrategy(std::string_view id, Callback<> update);
    /// For an item that its feature has added by itself.
    void logBonuses() const;

private:
    std::vector<GiftData> gifts() const { return {items.begin(), items.end()}; }

    std::vector<std::pair<std::string, Callback<>>> _strategies;
    Hold _oldDiamondCount;
};

}  // namespace game
