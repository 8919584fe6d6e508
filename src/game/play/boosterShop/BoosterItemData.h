#pragma once
#include "game/names/ArtName.h"
#include "game/shop/DialogWithBuy.h"

namespace game {

/// A bundle of one of the four boosters below the board, as the shop sells it.
struct BoosterItemData {
    std::string_view bonusName, name;  // the second is its item id
    int count, price;
    PictureName bigPicture;

    /// From 1 to 4.
    static const BoosterItemData& of(int number);
};

/// Of such boosters, at any price. The day is noted: offers keep their distance from it.
Purchase boosterPurchase(GiftData boosters, int price, std::string source);

}  // namespace game
