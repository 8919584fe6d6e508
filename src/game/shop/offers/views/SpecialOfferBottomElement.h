#pragma once
#include "game/kit/views/QuickView.h"
#include "game/shop/products/IAPData.h"

namespace game {

/// The strip of a starter pack or a special offer that hangs under a dialog: 882 by 460 from 0 0, its upper
/// edge hidden. It goes when it is bought.
class SpecialOfferBottomElement : public QuickView {
public:
    explicit SpecialOfferBottomElement(IAPData offer) : _data(std::move(offer)) {}

private:
    void build() override;
    void buy();
    void onPurchased(Object* sender, const std::string& product);

    IAPData _data;
};

}  // namespace game
