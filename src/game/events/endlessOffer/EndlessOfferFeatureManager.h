#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: a chain of offers, free ones among them.
class EndlessOfferFeatureManager : public SavedSlice<EndlessOfferFeatureManager> {
public:
    EndlessOfferFeatureManager()
        : SavedSlice({field<&EndlessOfferFeatureManager::endlessOfferConfig>(),
                      field<&EndlessOfferFeatureManager::endlessOfferUserData>()}) {}
    static EndlessOfferFeatureManager* getInstance() { return singleton<EndlessOfferFeatureManager>(); }

    Value endlessOfferConfig, endlessOfferUserData;
};

}  // namespace game
