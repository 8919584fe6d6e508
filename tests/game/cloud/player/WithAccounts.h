#pragma once
#include "tests/game/cloud/RoughRide.h"

namespace game::cloud {

/// A device whose player logs in and out of social accounts, and buys.
class WithAccounts : public testing::Test {
protected:
    void logIn(const char* account) { joinAccount(game, account); }
    void logOut() {
        game.play([] {
            app()->cloudManager->disconnectFb();
            appData()->facebookUserId.clear();
        });
        game.wait(UNTIL_QUIET);
    }
    void buy(std::string_view product) {
        game.wait(1);  // for the store's prices
        game.play([&] { PurchaseManager::tryToPurchaseProduct(product); });
        game.wait(0.1);
        game.device.prompt->answer("Buy");
        game.wait(UNTIL_QUIET);
    }
    std::string addOwnerOf(const char* account) {
        return server->add("Player",
                           Value::record({{"fbId", account}, {"maxDoneLevel", 7}, {"newDiamonds", 80}}));
    }

    TestGame game;
    Ref<platform::FakeBackend> server = game.device.backend;
};

}  // namespace game::cloud
