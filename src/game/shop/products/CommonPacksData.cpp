/*
 * Picks the larger pack once the dearest purchase has reached 10, and keeps the choice until a new
 * session, so a purchase in between doesn't swap the pack.
 */
#include "game/shop/products/CommonPacksData.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"

namespace game {

const Product& CommonPacksData::getAppropriatePack() {
    const Product*& choice = singleton<CommonPacksData>()->_choice;
    if (!choice)
        choice = Product::find(appData()->mostExpensivePurchasePrice >= ELITE_PRICE ? PACK_ID_2 : PACK_ID_1);
    return *choice;
}

void CommonPacksData::build() {
    app()->onNewSessionStarted.addListener(on<&CommonPacksData::forgetChoice>(this));
}

}  // namespace game
