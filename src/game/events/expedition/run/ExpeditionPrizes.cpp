/*
 * Finds out what the player has won, marks it as taken and hands it over as a reward. The `open`
 * functions log and mark, and return the gifts; `give` turns these into one `BoostersModel`. The
 * marking makes a second call find nothing owed, so a prize is paid once.
 */
#include "game/events/expedition/run/ExpeditionPrizes.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/run/ExpeditionLog.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/BoostersModel.h"

namespace game {

namespace {

/// Nobody gets the squirrel twice.
std::vector<GiftData> usable(std::vector<GiftData> gifts) {
    if (app()->avatarsManager->avatarOpened(AvatarType::EXPEDITION))
        std::erase_if(gifts, [](const GiftData& gift) { return gift.bonusName == GamePlayConfig::AVATAR; });
    return BoosterUtil::filterGiftBoostersByAvailableList(gifts);
}

std::vector<GiftData> openBlock() {
    // Held here because `wonBlock` answers 0 once the block is broken. The house stays the same,
    // so its gifts can still be read after the change.
    const int block = theExpedition()->run().wonBlock();
    if (block == 0) return {};
    ExpeditionLog::logBlock(expeditionPrizes::faceOf(block), expeditionPrizes::behind(block));
    theExpedition()->change(&ExpeditionRun::breakWonBlock);
    return expeditionPrizes::behind(block);
}

std::vector<GiftData> openAcorn() {
    if (!theExpedition()->run().isAcornOwed()) return {};
    ExpeditionLog::logAcorn();
    theExpedition()->change(&ExpeditionRun::takeAcorn);
    return expeditionPrizes::inAcorn();
}

Ref<BoostersModel> give(const std::vector<GiftData>& gifts, BoostersModel::PresentType present) {
    constexpr bool COUNTERS_WAIT_FOR_THE_SHOW = false;
    // Empty when nothing is owed, but also when `usable` has left nothing of a prize that is by
    // now marked as taken. Callers must expect null in both cases.
    if (gifts.empty()) return nullptr;
    const auto squirrel = make<ExpeditionAvatarDataProvider>();
    std::vector<GiftBoosterData> items;
    for (const GiftData& gift : gifts) items.push_back(convertToGiftBoosterData(gift, squirrel));
    const auto reward = make<BoostersModel>(items, present, AppsFlyerLocation::Expedition_Prize);
    theExpedition()->lives()->beginAfter(reward);
    reward->addReward(COUNTERS_WAIT_FOR_THE_SHOW);
    return reward;
}

}  // namespace

std::vector<GiftData> expeditionPrizes::behind(int block) {
    const ExpeditionDestinationConfig* house = theExpedition()->run().house();
    return house ? usable(house->giftsBehind(block)) : std::vector<GiftData>();
}

std::vector<GiftData> expeditionPrizes::inAcorn() {
    const ExpeditionDestinationConfig* house = theExpedition()->run().house();
    return house ? usable(house->locationRewardConfig.rewards) : std::vector<GiftData>();
}

// Judges only the gifts that can still be given, so a face may change: a block with the squirrel
// alone shows its place in the grid once the player has that avatar.
BlockFace expeditionPrizes::faceOf(int block) { return BlockFace::of(block, behind(block)); }

Ref<BoostersModel> expeditionPrizes::payBlock() {
    // Asked before `openBlock`, after which there is no won block to ask about.
    const bool isChest = faceOf(theExpedition()->run().wonBlock()).kind == BlockFace::CHEST;
    return give(openBlock(), isChest ? BoostersModel::EXPEDITION_PRESENT : BoostersModel::EXPEDITION_EMPTY);
}

Ref<BoostersModel> expeditionPrizes::payAcorn() {
    return give(openAcorn(), BoostersModel::EXPEDITION_FINAL_PRESENT);
}

Ref<BoostersModel> expeditionPrizes::payAll() {
    // The block must come first: the acorn is owed only when the grid is clear, and the won block
    // may be the last one closed. With 18 open and 19 won, both are paid here.
    std::vector<GiftData> gifts = openBlock();
    std::ranges::copy(openAcorn(), std::back_inserter(gifts));
    return give(gifts, BoostersModel::EXPEDITION_EMPTY);
}

}  // namespace game
