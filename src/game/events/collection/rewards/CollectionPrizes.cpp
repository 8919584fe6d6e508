/*
 * Grants what the collection gives: the welcome, chests, rewards for full sets and the main prize.
 * The gifts are added to the player in here, and the returned model lets the caller show them;
 * null means that there is nothing to show. welcome(), buyChest() and paySet() change and save the
 * record before they grant, so a repeated call can't pay the same thing again.
 */
#include "game/events/collection/rewards/CollectionPrizes.h"

#include "game/app/GamePlayConfig.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/album/CollectionExchange.h"
#include "game/events/collection/album/CollectionLogger.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/FreeGifts.h"

namespace game {

namespace {

CollectionFeatureManager* payingCollection() { return CollectionFeatureManager::getInstance(); }
CollectionAlbum& payingAlbum() { return payingCollection()->album(); }

std::vector<GiftData> mainPrize() {
    const CollectionRewardConfig* rewards = payingCollection()->rewardConfig();
    // Without a config there is no main prize, and canPayMainPrize() answers false.
    return rewards ? rewards->collectionReward : std::vector<GiftData>();
}

/// With the collection's own avatar, where there is one. Nothing when the game can give none of it.
Ref<BoostersModel> grantFromAlbum(const std::vector<GiftData>& gifts, std::string_view location,
                                  BoostersModel::PresentType present = BoostersModel::PRESENT_NONE) {
    const auto avatars = make<CollectionAvatarDataProvider>();
    std::vector<GiftBoosterData> items;
    // Gifts that aren't available are dropped one by one, so a reward can be smaller than its
    // config says.
    for (const GiftData& gift : BoosterUtil::filterGiftBoostersByAvailableList(gifts))
        items.push_back(convertToGiftBoosterData(gift, avatars.get()));
    if (items.empty()) return nullptr;
    const auto reward = make<BoostersModel>(items, present, location);
    reward->addReward(false);
    return reward;
}

}  // namespace

Ref<BoostersModel> CollectionPrizes::welcome() {
    constexpr int RANDOM_ITEMS = 3;
    // Sets the mark and reads its old value in one step: the first call goes on, the next one gets
    // null.
    if (std::exchange(payingAlbum().record.welcomeShown, true)) return nullptr;
    payingCollection()->save();
    GameEconomyUtil::setLastItemType(ItemTypeGE::COLLECTION_TUTORIAL);
    const auto reward =
        make<BoostersModel>(std::vector<GiftBoosterData>{{GamePlayConfig::COLLECTION_TUTORIAL_ITEM, 1},
                                                         {GamePlayConfig::COLLECTION_ITEM, RANDOM_ITEMS}},
                            BoostersModel::PRESENT_NONE, "collection_welcome");
    reward->addReward(false);
    return reward;
}

Ref<BoostersModel> CollectionPrizes::buyChest(size_t index) {
    const CollectionRewardConfig* rewards = payingCollection()->rewardConfig();
    if (!rewards || index >= rewards->tokenRewards.size()) return nullptr;
    const CollectionTokenRewardItem& chest = rewards->tokenRewards[index];
    // Checked here whatever the dialog has checked: with 90 crowns and a price of 100 nothing is
    // withdrawn.
    if (payingAlbum().crowns() < chest.price || chest.safeGiftData().empty()) return nullptr;
    payingAlbum().withdrawDuplicates(chest.price);
    payingCollection()->save();
    CollectionLogger::logTokenChanged(chest.price, index);
    const Ref<BoostersModel> reward = grantFromAlbum(chest.giftsData, "collection_chest");
    payingCollection()->exchange()->send();
    return reward;
}

CollectionPrizes::PaidSet CollectionPrizes::paySet(std::string_view setId) {
    CollectionSet* set = payingAlbum().findSet(setId);
    // The exchange has to stay last. Before the other checks it would mark an incomplete set as
    // rewarded.
    if (!set || !set->isSetCompleted() || std::exchange(set->rewarded, true)) return {};
    payingCollection()->save();
    const Ref<BoostersModel> gift = grantFromAlbum({set->giftData}, "collection_set");
    CollectionLogger::logSetCompleted(set->order);
    payingCollection()->exchange()->send();
    // True says that the set has been paid by this call; the gift may still be null if none of it
    // was available.
    return {true, gift};
}

bool CollectionPrizes::canPayMainPrize() {
    // A prize of which nothing can be given stays due, instead of being marked as collected for no
    // gift.
    return payingAlbum().isMainPrizeDue() &&
           !BoosterUtil::filterGiftBoostersByAvailableList(mainPrize()).empty();
}

Ref<BoostersModel> CollectionPrizes::payMainPrize() {
    if (!canPayMainPrize()) return nullptr;
    const Ref<BoostersModel> prize =
        grantFromAlbum(mainPrize(), "collection_grand_reward", BoostersModel::COLLECTION_TOTAL_REWARD);
    // Marked after the grant here; the check at the top has made sure that there was something to
    // give.
    payingAlbum().record.totalRewardCollected = true;
    payingCollection()->save();
    CollectionLogger::logCollectionCompleted();
    app()->cloudManager->syncPlayerData();
    return prize;
}

// Grants everything that takeDebts() hands over as one reward, instead of set by set.
void CollectionPrizes::payDebts() {
    const Ref<BoostersModel> paid = grantFromAlbum(payingAlbum().takeDebts(mainPrize()), "collection_set");
    if (!paid) return;
    paid->updateCounters();
    std::vector<GiftData> told(paid->items.begin(), paid->items.end());
    // An avatar has been granted above with the rest, but is left out of what
    // rewardUserWithBonus() gets.
    std::erase_if(told, [](const GiftData& gift) { return gift.bonusName == GamePlayConfig::AVATAR; });
    rewardUserWithBonus(told);
}

}  // namespace game
