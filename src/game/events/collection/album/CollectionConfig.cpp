/*
 * Reads what is published of albums and rewards, and refuses what can't be used by throwing, so
 * that a caller gets a checked config or none. The other methods only look things up in it.
 */
#include "game/events/collection/album/CollectionConfig.h"

#include "game/rewards/BoosterUtil.h"

namespace game {

CollectionFeatureConfig CollectionFeatureConfig::read(const Value& config) {
    const auto album = fromValue<CollectionFeatureConfig>(config);
    // Only the name and the number are checked. Dates that are missing stay NAN, and as no
    // comparison with NAN holds, such an album is never open.
    if (album.name.empty() || album.iteration < 1)
        throw Error("An album of the collection has no name, or no number");
    return album;
}

// The last band in the list wins, so they have to stand in rising order. With bands from 0, 20 and
// 50, 30 copies get the one from 20. A band that lacks a ratio is passed over.
const CollectionRatioDataConfig* CollectionFeatureConfig::getRatioData(int copies) const {
    const CollectionRatioDataConfig* last = nullptr;
    for (const CollectionRatioDataConfig& band : ratios)
        if (band.from_ball <= copies && !std::isnan(band.min_ratio) && !std::isnan(band.max_ratio))
            last = &band;
    return last;
}

std::vector<GiftData> CollectionTokenRewardItem::safeGiftData() const {
    return BoosterUtil::filterGiftBoostersByAvailableList(giftsData);
}

CollectionRewardConfig CollectionRewardConfig::read(const Value& config) {
    auto rewards = fromValue<CollectionRewardConfig>(config);
    const auto isGift = [](const GiftData& gift) { return !gift.bonusName.empty() && gift.count > 0; };
    // One bad chest refuses the whole config, not just itself. An empty main prize passes the
    // check below, as it has no gift that could fail.
    for (const CollectionTokenRewardItem& chest : rewards.tokenRewards)
        if (chest.price <= 0 || chest.giftsData.empty() || !std::ranges::all_of(chest.giftsData, isGift))
            throw Error("A chest of the collection has no price, or no gifts");
    if (!std::ranges::all_of(rewards.collectionReward, isGift))
        throw Error("A gift of the collection's main prize makes no sense");
    return rewards;
}

bool CollectionRewardConfig::sellsFor(int crowns) const {
    return std::ranges::any_of(tokenRewards, [=](const auto& chest) { return chest.price <= crowns; });
}

}  // namespace game
