#pragma once
#include "game/shop/offers/IAPSavedData.h"
#include "game/shop/offers/SpecialOffersData.h"

namespace game {

/// Offers for players who have paid before. What they spend sorts them into a group, whose offers come one
/// after the other; who lets them all pass gets those of the group below. It keeps nothing but what is saved.
class SpecialOffersManager : public Object {
public:
    /// Takes the server's configuration, unless an offer runs. A broken one is reported and ignored.
    void setExternalGroupsConfig();
    static SpecialOffersData config();
    static IAPSavedData history();

    /// The one that runs. One that is due begins with this question, whoever asks.
    std::optional<IAPData> getSpecialOfferData();
    /// Any that is configured, whether it runs or not.
    std::optional<IAPData> getSpecialOfferItemByProduct(std::string_view product) const;
    /// For every purchase, of whatever product.
    void saveIAPPurchase(std::string_view product);

    // For developers.
    void cheatsSetNextOffer();
    void cheatClearOfferByTime();  // the next one is due at once
    void cheatClearShowedOffer();
    void cheatSetConfigA();
    void cheatSetConfigB();
};

}  // namespace game
