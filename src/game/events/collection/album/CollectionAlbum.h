#pragma once
#include <optional>

#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"
#include "game/events/collection/album/CrownBook.h"

namespace game {

/// Each album can be filled twice: the second time in gold.
struct CollectionType {
    enum { SIMPLE, GRAND };
};

/// A treasure. Its doubles bring crowns.
struct SetItem {
    std::string id = {};
    std::string itemType = {};  // "gold" or "silver"
    int rarity = 0;             // the crowns of a double
    int amount = 0;             // the player has so many
    bool newItem = false;       // found since he last opened its page
    int colorIndex = 0, order = 0;
    std::string resourceName = {};    // of its picture
    std::string parentObjectId = {};  // of the server, which wants it back

    bool isGold() const { return itemType == "gold"; }

    static constexpr auto fields =
        record<&SetItem::id, &SetItem::itemType, &SetItem::rarity, &SetItem::amount, &SetItem::newItem,
               &SetItem::colorIndex, &SetItem::order, &SetItem::resourceName, &SetItem::parentObjectId>();
};

/// A page of the album. What the server tells of it, and how far it is filled.
struct CollectionSet {
    std::string id = {};
    std::string name = {};  // in the keys of its texts
    int order = 0;          // from 1
    std::vector<SetItem> items = {};
    int colorIndex = 0, patternIndex = 0;
    GiftData giftData = {};  // for a full one
    int titleItem = 0;       // the order of the item on its cover
    int duplicates = 0;      // crowns. All lie in the page of order 1, whichever earned them
    bool rewarded = false;
    int rarity = 0, grandRarity = 0;  // the higher, the more often its items are found
    int collectionType = CollectionType::SIMPLE, iteration = 0;
    std::string parentObjectId = {};

    int getUniqItemsAmount() const;
    bool isSetCompleted() const { return getUniqItemsAmount() == static_cast<int>(items.size()); }
    int newItems() const;
    int getRarity(int type) const { return type == CollectionType::SIMPLE ? rarity : grandRarity; }
    const SetItem* find(std::string_view itemId) const;
    /// For the server.
    Value told() const {
        return Value::record({{"id", id}, {"duplicates", duplicates}, {"rewarded", rewarded}});
    }

    static constexpr auto fields =
        record<&CollectionSet::id, &CollectionSet::name, &CollectionSet::order, &CollectionSet::items,
               &CollectionSet::colorIndex, &CollectionSet::patternIndex, &CollectionSet::giftData,
               &CollectionSet::titleItem, &CollectionSet::duplicates, &CollectionSet::rewarded,
               &CollectionSet::rarity, &CollectionSet::grandRarity, &CollectionSet::collectionType,
               &CollectionSet::iteration, &CollectionSet::parentObjectId>();
};

/// A copy that the server hasn't counted yet.
struct CollectionItemVO {
    std::string id, parentObjectId;
    bool isSent = false;  // but not answered: only the next answer tells whether it has arrived

    /// For the server.
    Value told() const { return Value::record({{"id", id}, {"parentObjectId", parentObjectId}}); }

    static constexpr auto fields =
        record<&CollectionItemVO::id, &CollectionItemVO::parentObjectId, &CollectionItemVO::isSent>();
};

/// What the player has seen and won of an album.
struct CollectionUserData {
    int iteration = 0;  // the album's number
    std::string name = {};
    int collectionType = CollectionType::SIMPLE;
    int pendingProgressUpdate = 0;  // found since the album's bar was last seen
    bool welcomeShown = false;
    int tutorialStep = 0, duplicatesTutorialStep = 0;
    std::optional<bool> totalRewardCollected = false;  // none in a save that doesn't say
    int collectedAvatarId = 0;
    bool cleanData = true;  // the first answer of the server still has the right number of crowns
    int heldCrowns = 0;     // from the simple album, until the golden pages are there
    CrownBook crownBook = {};
    bool duplicatesShown = false, timeOverShown = false;
    std::vector<SetItem> pendingReward = {};  // given, but not shown. Each as it was then

    static constexpr auto fields =
        record<&CollectionUserData::iteration, &CollectionUserData::name, &CollectionUserData::collectionType,
               &CollectionUserData::pendingProgressUpdate, &CollectionUserData::welcomeShown,
               &CollectionUserData::tutorialStep, &CollectionUserData::duplicatesTutorialStep,
               &CollectionUserData::totalRewardCollected, &CollectionUserData::collectedAvatarId,
               &CollectionUserData::cleanData, &CollectionUserData::heldCrowns,
               &CollectionUserData::crownBook, &CollectionUserData::duplicatesShown,
               &CollectionUserData::timeOverShown, &CollectionUserData::pendingReward>();
};

/// The album as the player has it. All that is asked of it follows from these three.
struct CollectionAlbum {
    CollectionUserData record;
    std::vector<CollectionSet> sets = {};       // of the record's iteration and kind, or none
    std::vector<CollectionItemVO> untold = {};  // also of earlier albums

    /// As it was saved. Pages of another album, or of its other half, count as none.
    static CollectionAlbum read(const Value& record, const std::vector<Value>& sets,
                                const std::vector<Value>& untold);
    /// Older saves have no more than the ids of the copies.
    void addUntold(const Value::List& itemIds);

    int getUniqItemsAmount() const;   // items that he has
    int getTotalItemsAmount() const;  // items that there are
    int copies() const;
    bool hasNewItems() const;

    int crowns() const;
    void addCrowns(int count);
    void withdrawDuplicates(int amount);
    /// The player's record tells what his other devices have earned and spent.
    void joinCrowns(const Value& notes);

    bool isSimple() const { return record.collectionType == CollectionType::SIMPLE; }
    bool isAllSetsCompleted() const;
    bool isAllSetsRewarded() const;
    bool isMainPrizeTaken() const { return record.totalRewardCollected.value_or(isAllSetsRewarded()); }
    bool isMainPrizeDue() const { return isAllSetsCompleted() && !isMainPrizeTaken(); }
    /// And all that it brings was taken.
    bool isCollectionCompleted() const {
        return isAllSetsCompleted() && isAllSetsRewarded() && isMainPrizeTaken();
    }
    /// Full, but not paid for.
    std::vector<std::string> pendingCompletedSets() const;
    /// All that is due. Then it is no more.
    std::vector<GiftData> takeDebts(const std::vector<GiftData>& mainPrize);

    CollectionSet* findSet(std::string_view setId);
    const CollectionSet* getSetForItem(std::string_view itemId) const;
    /// The player has opened the page. Answers whether there was news on it.
    bool saveSeenItems(std::string_view setId);

    /// In place of the last one.
    void begin(int iteration, const std::string& name);
    /// The pages become golden ones: the server has to tell of these.
    void turnGrand();

    static constexpr auto fields =
        core::record<&CollectionAlbum::record, &CollectionAlbum::sets, &CollectionAlbum::untold>();
};

}  // namespace game
