#pragma once
#include "game/kit/views/QuickView.h"
#include "game/shop/products/Products.h"

namespace game {

/// The card of diamonds and boosters that tops the shop while there is no offer.
class CommonPackShopItem : public QuickView {
public:
    explicit CommonPackShopItem(const Product& pack) : _pack(pack) {}

    EventSender<> buyEvent{this};

private:
    void build() override;
    void addNumber(std::string_view text, double size, Point place, Align align);

    const Product& _pack;
};

}  // namespace game
