#pragma once
#include <cmath>

#include "core/Time.h"
#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// How many doubles there may be, from so many copies on. The number of doubles is told in parts of that of
/// the different items.
struct CollectionRatioDataConfig {
    int from_ball = 0;
    double min_ratio = NAN;  // with fewer a double is given
    double max_ratio = NAN;  // with so many a new one is

    static constexpr auto fields =
        record<&CollectionRatioDataConfig::from_ball, &CollectionRatioDataConfig::min_ratio,
               &CollectionRatioDataConfig::max_ratio>();
};

/// An album as the studio publishes it. What it calls balls are the items.
struct CollectionFeatureConfig {
    bool enabled = false;
    int iteration = 1;      // its number; a higher one begins a new album
    std::string name = {};  // of its texts and its bundle
    int availableFromLevel = 0;
    Date startDate{NAN}, endDate{NAN};
    bool grandStartEnabled = false, grandEnabled = false;
    int maxFirstUniqueBalls = 15;  // only new ones up to so many copies
    int maxUniqueCount = 90;       // no more are given with so many different ones
    int checkBallsCount = 450;     // only new ones from so many copies on
    std::vector<CollectionRatioDataConfig> ratios = {};
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos = {}, notAllowedVersionsAndroid = {};

    static constexpr auto fields =
        record<&CollectionFeatureConfig::enabled, &CollectionFeatureConfig::iteration,
               &CollectionFeatureConfig::name, &CollectionFeatureConfig::availableFromLevel,
               &CollectionFeatureConfig::startDate, &CollectionFeatureConfig::endDate,
               &CollectionFeatureConfig::grandStartEnabled, &CollectionFeatureConfig::grandEnabled,
               &CollectionFeatureConfig::maxFirstUniqueBalls, &CollectionFeatureConfig::maxUniqueCount,
               &CollectionFeatureConfig::checkBallsCount, &CollectionFeatureConfig::ratios,
               &CollectionFeatureConfig::minIos, &CollectionFeatureConfig::minAndroid,
               &CollectionFeatureConfig::notAllowedVersionsIos,
               &CollectionFeatureConfig::notAllowedVersionsAndroid>();

    /// Throws when no album can be made of it.
    static CollectionFeatureConfig read(const Value& config);

    bool isOpenAt(Date now) const { return startDate <= now && now < endDate; }
    /// The last that fits, or nothing.
    const CollectionRatioDataConfig* getRatioData(int copies) const;
};

/// A chest that is bought with crowns.
struct CollectionTokenRewardItem {
    int price = 0;
    std::vector<GiftData> giftsData = {};

    /// What can be given now.
    std::vector<GiftData> safeGiftData() const;

    static constexpr auto fields =
        record<&CollectionTokenRewardItem::price, &CollectionTokenRewardItem::giftsData>();
};

/// What a full album brings, and what crowns can buy.
struct CollectionRewardConfig {
    std::vector<GiftData> collectionReward = {};
    std::vector<CollectionTokenRewardItem> tokenRewards = {};

    static constexpr auto fields =
        record<&CollectionRewardConfig::collectionReward, &CollectionRewardConfig::tokenRewards>();

    /// Throws when a chest costs or holds nothing.
    static CollectionRewardConfig read(const Value& config);

    /// Whether so many crowns buy any chest.
    bool sellsFor(int crowns) const;
};

}  // namespace game
