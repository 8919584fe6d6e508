/*
 * Follows a guest, a player without an account, who logs in to an account that already has a
 * player. What he paid for is added to the account's own, once, while his other things are
 * dropped. The tests repeat the login, reinstall the game, copy its files to a second device and
 * buy in the middle of a login. The account's player starts with 80 diamonds, which the expected
 * sums build on.
 */
#include "tests/game/cloud/player/WithAccounts.h"
#include "tests/game/shop/purchase/Payer.h"

namespace game::cloud {
namespace {

class GuestTest : public WithAccounts {};

TEST_F(GuestTest, WhatHeHasPaidForGoesAlongToHisAccountOnceAndAllElseGivesWay) {
    startAndSync(game);
    server->data.update("Player", addOwnerOf("77"), *parseJson(R"({"boosters": {"bomb": 40, "mitten": 1}})"));
    earn(game, 200);
    buy("kvl_common_2");  // 450 diamonds, 10 of each booster
    // Part of the bought mittens is used up, so 4 go along and not 10.
    game.play([] { appData()->setMittenCount(4); });
    // The second and third login must add nothing: 80 + 450 stays 530, without the guest's 30 and
    // his 200 earned.
    for (int login = 0; login < 3; ++login) {
        logIn("77");
        EXPECT_EQ(saved(game).diamondCount, 80 + 450);
        EXPECT_EQ(saved(game).bomb1Count(), 40 + 10);
        EXPECT_EQ(saved(game).mittenCount(), 1 + 4) << "the rest was used";
        sync(game);
        EXPECT_EQ(playerOnServer(game)["newDiamonds"], 530);
        logOut();
    }
}

TEST_F(GuestTest, AfterAReinstallHeTakesAllAlongIfHeHasEverPaid) {
    addOwnerOf("77");
    for (const bool hasPaid : {false, true}) {
        TestGame phone{server};
        startAndSync(phone);
        earn(phone, 20);
        if (hasPaid) {
            askFor(phone, "kvl_newpack2");
            answerStore(phone, "Buy");
        }
        phone.reinstallAndLaunch();
        waitUntilSynced(phone);
        joinAccount(phone, "77");
        // After a reinstall the 20 he earned go along with the 55 he bought, but only for a payer.
        // The 30 of the start stay behind either way.
        EXPECT_EQ(saved(phone).diamondCount, hasPaid ? 80 + 20 + 55 : 80);
    }
}

TEST_F(GuestTest, WhoGoesOverToHisAccountDoesSoOnceAlsoWithCopiesOfHisFiles) {
    startAndSync(game);
    const std::string owner = addOwnerOf("77");
    buy("kvl_newpack2");
    sync(game);
    const auto copy = make<platform::FakeFiles>(game.device.time);
    // Taken after the purchase and before the login, so both devices believe they are the same
    // guest with 55 diamonds to bring. Were both believed, the account would have 190 instead of
    // 135.
    copy->takeStorageOf(*game.device.files);
    TestGame other{server};
    other.device.files->takeStorageOf(*copy);
    startAndSync(other);
    logIn("77");
    game.device.files->takeStorageOf(*copy);
    game.killAndLaunch();
    waitUntilSynced(game);
    for (TestGame* device : {&game, &other}) {
        joinAccount(*device, "77");
        EXPECT_EQ(saved(*device).playerId(), owner);
        EXPECT_EQ(saved(*device).diamondCount, 80 + 55);
    }
}

TEST_F(GuestTest, WhatIsPaidForDuringALoginGoesAlongToo) {
    startAndSync(game);
    addOwnerOf("77");
    game.wait(1);
    game.play([] { PurchaseManager::tryToPurchaseProduct("kvl_newpack2"); });
    game.wait(0.1);
    server->delayMilliseconds = 1000;
    game.play([] { app()->cloudManager->fbConnected(Value::record({{"fbId", "77"}, {"fbActive", true}})); });
    // The login began half a second ago and each answer takes a whole one, so the purchase lands
    // while it is under way.
    game.wait(0.5);
    game.device.prompt->answer("Buy");
    game.wait(8);
    mendServer(game);
    sync(game);
    EXPECT_EQ(saved(game).diamondCount, 80 + 55);
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], 80 + 55);
}

}  // namespace
}  // namespace game::cloud
