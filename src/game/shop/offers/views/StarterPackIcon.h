#pragma once
#include "game/kit/views/QuickView.h"
#include "game/shop/products/IAPData.h"

namespace game {

/// An offer of any kind at the edge of the map, above its countdown. It goes when that ends; after a purchase
/// the map makes all icons anew.
class StarterPackIcon : public QuickView {
public:
    explicit StarterPackIcon(IAPData offer) : _data(std::move(offer)) {}

    EventSender<> clicked{this};

private:
    void build() override;
    bool isAwesomeDeal() const { return _data.saleType == IAPData::SALE_AWESOME; }
    void createIcon();
    void createButton();

    IAPData _data;
};

}  // namespace game
