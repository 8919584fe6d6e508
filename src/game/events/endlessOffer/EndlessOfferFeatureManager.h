#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/shop/products/IAPItemData.h"

namespace game {

/// Not built yet: a chain of offers, free ones among them.
class EndlessOfferFeatureManager : public SavedSlice<EndlessOfferFeatureManager> {
public:
    EndlessOfferFeatureManager()
        : SavedSlice({field<&EndlessOfferFeatureManager::endlessOfferConfig>(),
                      field<&EndlessOfferFeatureManager::endlessOfferUserData>()}) {}
    static EndlessOfferFeatureManager* getInstance() { return singleton<EndlessOfferFeatureManager>(); }

    /// Of the offer that waits for this product.
    std::optional<IAPItemData> getIAPDataByProduct(std::string_view /*productId*/) const { return {}; }
    /// Gives that offer.
    void onItemPurchased(std::string_view /*productId*/) {}
    std::string getIAPLocation() const { return "endless_offer_0"; }

    Value endlessOfferConfig, endlessOfferUserData;
};

}  // namespace game
