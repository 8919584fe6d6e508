#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: things to collect in sets.
class CollectionFeatureManager : public SavedSlice<CollectionFeatureManager> {
public:
    CollectionFeatureManager()
        : SavedSlice({field<&CollectionFeatureManager::collectionFeatureConfig>(),
                      field<&CollectionFeatureManager::collectionRewardConfig>(),
                      field<&CollectionFeatureManager::collectionSets>(),
                      field<&CollectionFeatureManager::collectedItems>(),
                      field<&CollectionFeatureManager::collectionUserData>(),
                      field<&CollectionFeatureManager::collectionSeenSets>()}) {}
    static CollectionFeatureManager* getInstance() { return singleton<CollectionFeatureManager>(); }

    /// Whether the event runs, and something is still missing from its sets.
    bool canGiveItems() const { return false; }

    /// What has just been dropped, oldest first, until the logs have been told.
    struct DroppedItem {
        int order = 0, setOrder = 0, rarity = 0;
        int amount = 0;  // how often the player has it now
    };
    std::vector<DroppedItem> logItemsCache;
    void logCollectionEvent(const DroppedItem&, std::string_view /*location*/) {}

    Value collectionFeatureConfig, collectionRewardConfig, collectionUserData;
    std::vector<Value> collectionSets, collectedItems, collectionSeenSets;
};

}  // namespace game
