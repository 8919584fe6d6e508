/*
 * Reports finds to the economy log, and lessons, taps and cards to the log of dialogs.
 * `expeditionPrizes` calls `logBlock` and `logAcorn` before it marks a prize as taken; they work
 * only on what they are handed.
 */
#include "game/events/expedition/run/ExpeditionLog.h"

#include "game/app/GamePlayConfig.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

void logFind(int itemType, int amount) {
    GameEconomyUtil::log({ActionGE::Got, itemType, amount, "levelMap-expedition"});
}

}  // namespace

/// One row tells of a block: of the gift that shows, or else of the first. The collection counts its own.
void ExpeditionLog::logBlock(const BlockFace& face, const std::vector<GiftData>& gifts) {
    // The chest gets a single row, and its contents none, not even those for the collection.
    if (face.kind == BlockFace::CHEST) return logFind(ItemTypeGE::ExpeditionChest, 1);
    if (gifts.empty()) return;
    // `value_or` returns a copy, which this reference keeps alive. The first gift stands in when
    // the face shows none, as with three behind one block.
    const GiftData& found = face.gift.value_or(gifts[0]);
    if (found.bonusName == BlockFace::UNLIMITED_LIVES)
        logFind(ItemTypeGE::ExpeditionLifeUnlim, 1);
    else if (found.bonusName == GamePlayConfig::BONUS_DIAMONDS)
        logFind(ItemTypeGE::Diamonds, found.count);
    else
        logFind(BoosterUtil::getBoosterGameEconomyType(found.bonusName), found.count);
    for (const GiftData& gift : gifts)
        if (BoosterUtil::isCollectionBooster(gift)) logFind(ItemTypeGE::COLLECTION_ITEM, gift.count);
}

void ExpeditionLog::logAcorn() { logFind(ItemTypeGE::ExpeditionFinalChest, 1); }

// The step's number becomes part of what is logged, so a change to the enum's order changes what
// the rows mean.
void ExpeditionLog::logLesson(LessonStep step) {
    CloudLog::logDialogsShowing(join("Tutorial", static_cast<int>(step)), "ExpTutorial");
}

void ExpeditionLog::logAcornTapped() {
    CloudLog::logDialogsShowing("progressbar_reward_tap", "Expedition_reward_engage");
}

void ExpeditionLog::logCard(bool isShared, const std::string& house) {
    CloudLog::logDialogsShowing(join(isShared ? "ShareDialogTap_" : "ShareDialogWin_", house), "ExpShare");
}

}  // namespace game
