#pragma once
#include "game/kit/views/QuickView.h"
#include "game/shop/products/DiamondItemData.h"

namespace game {

/// The card of a pack of diamonds. Its place in the shop, from 0, decides its size and its badges.
class DiamondItem : public QuickView {
public:
    DiamondItem(DiamondItemData pack, size_t place, bool isDoubleProfit, std::optional<IAPData> deal)
        : itemData(std::move(pack)), _place(place), _isDoubleProfit(isDoubleProfit), _deal(std::move(deal)) {}

    const DiamondItemData itemData;
    EventSender<> buyEvent{this};
    EventSender<> updateRequested{this};  // its deal is over

private:
    struct Shape;

    void build() override;
    void createCount();
    void createDoubledCount();
    void createBadges();
    void createProfitBadge();
    void createAwesomeBadge();
    /// In the upper corner of the card's side. Its 0 0 is the middle of its words.
    Group* createTag(StaticMovieName picture);
    void createTag(std::string_view words);

    const Shape& shape() const;
    bool isBig() const { return _place == 4; }
    bool isMostPopular() const { return _place == 1; }
    bool isLeft() const { return _place % 2 == 0; }

    const size_t _place;
    const bool _isDoubleProfit;
    const std::optional<IAPData> _deal;
};

}  // namespace game
