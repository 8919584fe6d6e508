#pragma once
#include "game/shop/offers/ShopDiscountsDialogBase.h"
#include "game/shop/offers/views/OfferLook.h"

namespace game {

/// The large window of a starter pack or a special offer: the goods, the old and the new price, and the deer
/// who shows them.
class StarterPackDialog : public ShopDiscountsDialogBase {
public:
    /// Throws for any other offer.
    explicit StarterPackDialog(IAPData offer);

private:
    DialogLook look() const override;
    void createWindow() override;

    bool isStarterPack() const { return _data.saleType == IAPData::SALE_STARTER; }
    void logShowing();
    void createPrices();
    void createBadge();
    void createNoAdsSash();
    void createMascot();
    void createTimeContainer();

    OfferLook _colors;
};

}  // namespace game
