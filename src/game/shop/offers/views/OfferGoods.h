#pragma once
#include "game/kit/views/View.h"
#include "game/shop/offers/views/OfferLook.h"
#include "game/shop/products/IAPItemData.h"

namespace game {

/// What one gets, as large as its room allows: the diamonds above the boosters, or in a wide room beside
/// them. Each has its count on it.
class OfferGoods : public View {
public:
    OfferGoods(const IAPItemData& contents, ShownGoods shown, Rectangle room)
        : _contents(contents), _shown(shown), _room(room) {}

private:
    void build() override;
    Node* createDiamonds(bool isCountBelow);
    Node* createBoosters(bool isTwoRows) const;

    IAPItemData _contents;
    ShownGoods _shown;
    Rectangle _room;
};

}  // namespace game
