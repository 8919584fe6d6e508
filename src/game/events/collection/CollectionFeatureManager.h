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

    Value collectionFeatureConfig, collectionRewardConfig, collectionUserData;
    std::vector<Value> collectionSets, collectedItems, collectionSeenSets;
};

}  // namespace game
