/*
 * Steps shared by the shop tests: opening the shop from the map, answering the store's prompt, and
 * reading the player's goods as one comparable value.
 */
#pragma once
#include "game/shop/DiamondsShopFacade.h"
#include "game/shop/products/IAPItemData.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "game/shop/window/DiamondsShopDialog.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {

/// Taps the diamond counter of the map.
inline void openShopOnMap(TestGame& game) {
    game.show<LevelPack>();
    game.wait(0.5);
    game->tap("icon_plus");
    waitForDialog<DiamondsShopDialog>(game);
}

/// With "Buy", "Cancel" or "Fail".
inline void answerStore(TestGame& game, std::string_view answer, double thenWait = 2.5) {
    // Gives the prompt time to come up before it is answered.
    game.wait(0.1);
    game.device.prompt->answer(answer);
    game.wait(thenWait);
}

// Reads appData, so it has to be called inside the running game.
inline IAPItemData belongings() {
    const AppData* data = appData();
    return {data->diamondCount, data->bomb1Count(), data->bomb2Count(), data->bomb3Count(),
            data->mittenCount()};
}

// GoogleTest finds this by the namespace of its argument and uses it to print values in failed
// checks.
inline void PrintTo(const IAPItemData& items, std::ostream* out) {
    core::forEachField(items, [&](std::string_view name, int count) { *out << name << ' ' << count << ' '; });
}

}  // namespace game
