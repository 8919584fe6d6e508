/*
 * Turns what happens in the collection into log calls: crowns spent and rewards won go to the
 * economy log, and each dropped item becomes a row that is posted to the server. Nothing is stored
 * here. Album, place and event name are read from the feature manager during the call, so a row
 * shows the album as it stands at that moment. One thing is handed on between calls: paying for a
 * chest sets the last item type, and the item rows that follow carry it.
 */
#include "game/events/collection/album/CollectionLogger.h"

#include "game/analytics/LogHelper.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/logs/LogColumn.h"
#include "game/cloud/server/Parse.h"
#include "game/events/collection/CollectionFeatureManager.h"

namespace game {

namespace {

constexpr int FIRST_CHEST = 91, CHESTS_IN_LOGS = 3, SET_COMPLETED = 910;

std::string placeInLogs() { return CollectionFeatureManager::getInstance()->location(); }

}  // namespace

void CollectionLogger::logTokenChanged(int crowns, size_t chestIndex) {
    // Chests 0, 1 and 2 become 91, 92 and 93. A higher index is logged as 0 and so can't run into
    // other numbers.
    const int chest = chestIndex < CHESTS_IN_LOGS ? FIRST_CHEST + static_cast<int>(chestIndex) : 0;
    GameEconomyUtil::log({.action = ActionGE::Spent,
                          .itemType = ItemTypeGE::COLLECTION_CROWN,
                          .itemAmount = crowns,
                          .location = placeInLogs(),
                          .itemPType = chest});
    // logCollectionEvent reads this back as "itemType", so it has to be set before the items of
    // the chest are logged.
    GameEconomyUtil::setLastItemType(chest);
    CommonLogger::logCurrencySpend(CommonLogger::Collection_Crown, "collection_chest", crowns);
}

void CollectionLogger::logSetCompleted(int setOrder) {
    // The page is part of the item type: the one with order 4 is logged as 914.
    GameEconomyUtil::log({ActionGE::Got, SET_COMPLETED + setOrder, 1, placeInLogs()});
}

void CollectionLogger::logCollectionCompleted() {
    GameEconomyUtil::log({ActionGE::Got, ItemTypeGE::COLLECTION_TOTAL_REWARD, 1, placeInLogs()});
    LogHelper::registerEvent("10_collection_completed");
}

void CollectionLogger::logCollectionEvent(const DroppedItem& item, std::string_view location) {
    const CollectionAlbum& album = CollectionFeatureManager::getInstance()->album();
    const int copies = album.copies();
    const CollectionSet* set = album.getSetForItem(item.id);
    // A third copy of an item with rarity 2 is a duplicate with 2 crowns and 2 itemDuplicates; a
    // first copy has 0 for both. "duplicates" is about the whole album: 40 copies of 25 different
    // items make 15.
    const Value row = Value::record({{"grandCollection", !album.isSimple()},
                                     {"isDuplicate", item.isDouble()},
                                     {"itemNum", item.id},
                                     {"itemCrowns", item.isDouble() ? item.rarity : 0},
                                     {"setNum", set ? set->id : ""},
                                     {"itemDuplicates", item.amount - 1},
                                     {"items", copies},
                                     {"duplicates", copies - album.getUniqItemsAmount()},
                                     {"crowns", album.crowns()},
                                     {"itemType", GameEconomyUtil::lastItemType()},
                                     {"location", location},
                                     {"iteration", album.record.iteration}});
    using enum LogColumn;
    Parse::Post("CollectionEvent",
                withColumns(row, {PLAYER, INSTALL_DATE, IS_PAID, VERSION, MAX_DONE_LEVEL, PLATFORM}));
}

void CollectionLogger::logDialogShowing(std::string_view dialogName) {
    CloudLog::logDialogsShowing(join(dialogName, "_", CollectionFeatureManager::getInstance()->eventName()),
                                "Collection");
}

}  // namespace game
