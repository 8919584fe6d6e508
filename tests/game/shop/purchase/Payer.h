#pragma once
#include "tests/game/shop/Shopper.h"

namespace game {

/// What a new player owns who gets that.
constexpr IAPItemData plus(IAPItemData goods) {
    return {30 + goods.diamondCount, 2 + goods.bomb1Count, 2 + goods.bomb2Count, 2 + goods.bomb3Count,
            2 + goods.mittenCount};
}

inline void askFor(TestGame& game, std::string_view product) {
    game.wait(1);  // for the store's prices
    game.play([&] { PurchaseManager::tryToPurchaseProduct(product); });
    game.wait(0.1);
}

inline void startAgain(TestGame& game) {
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.wait(2);
}

inline size_t unfinishedIn(TestGame& game) {
    return game.play([&] { return game.device.shop->unfinished().size(); });
}

}  // namespace game
