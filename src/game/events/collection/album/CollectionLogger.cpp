#include "game/events/collection/album/CollectionLogger.h"

#include "game/analytics/LogHelper.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/collection/CollectionFeatureManager.h"

namespace game {

namespace {

constexpr int FIRST_CHEST = 91, CHESTS_IN_LOGS = 3, SET_COMPLETED = 910;

std::string placeInLogs() { return CollectionFeatureManager::getInstance()->location(); }

}  // namespace

void CollectionLogger::logTokenChanged(int crowns, size_t chestIndex) {
    const int chest = chestIndex < CHESTS_IN_LOGS ? FIRST_CHEST + static_cast<int>(chestIndex) : 0;
    GameEconomyUtil::log({.action = ActionGE::Spent,
                          .itemType = ItemTypeGE::COLLECTION_CROWN,
                          .itemAmount = crowns,
                          .location = placeInLogs(),
                          .itemPType = chest});
    GameEconomyUtil::setLastItemType(chest);
    CommonLogger::logCurrencySpend(CommonLogger::Collection_Crown, "collection_chest", crowns);
}

void CollectionLogger::logSetCompleted(int setOrder) {
    GameEconomyUtil::log({ActionGE::Got, SET_COMPLETED + setOrder, 1, placeInLogs()});
}

void CollectionLogger::logCollectionCompleted() {
    GameEconomyUtil::log({ActionGE::Got, ItemTypeGE::COLLECTION_TOTAL_REWARD, 1, placeInLogs()});
    LogHelper::registerEvent("10_collection_completed");
}

void CollectionLogger::logDialogShowing(std::string_view dialogName) {
    CloudLog::logDialogsShowing(join(dialogName, "_", CollectionFeatureManager::getInstance()->eventName()),
                                "Collection");
}

}  // namespace game
