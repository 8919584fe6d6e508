#include "game/app/Application.h"
#include "game/events/Event.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

bool noteBoughtPack(const PurchaseRequest& pack) {
    StorySaleEventManager* sale = app()->storySaleEventManager;
    pack.product.starts_with("kvl_pack2") ? sale->processPack2Purchased() : sale->processPack3Purchased();
    return true;
}

}  // namespace

Event storySaleEvent() {
    return {.name = "storySale", .sells = Product::isOf<Product::STORY_SALE>, .onPurchased = noteBoughtPack};
}

}  // namespace game
