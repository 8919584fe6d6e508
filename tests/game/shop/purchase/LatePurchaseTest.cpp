/*
 * Follows purchases that the store settles or reports at an awkward time: after a failure, a
 * restart or a reinstall, with a damaged save, or on a second device. A test usually asks for a
 * product with askFor, lets answerStore settle it, disturbs the game, and then has the store
 * report again by startAgain or tellOf. What the player owns is compared with plus, the starting
 * stock and the goods, so both a lost and a doubled purchase show up.
 */
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/purchase/PurchaseLedger.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/shop/offers/OfferPlayer.h"
#include "tests/game/shop/purchase/Payer.h"

namespace game {
namespace {

/// The store tells of a purchase that was made somewhere, or long ago.
void tellOf(TestGame& game, const std::string& product, const std::string& order) {
    // The order number decides what is being simulated: a new one is a purchase the game has not
    // granted yet, one taken from grantedTransactions is a repeat.
    game.play([&] {
        platform::Store* store = global<platform::Stores>()->open("shop");
        store->set("unfinished", Value::record({{order, product}}));
        game.device.shop->reportUnfinished();
    });
    game.wait(2);
}

TEST(LatePurchaseTest, APurchaseThatFailedAndWasPaidForAfterAllGivesWhatWasShown) {
    TestGame game;
    game.start();
    game.play([] { offerSpecial(R"({"diamond": 40, "mitten": 2})"); });
    askFor(game, "kvl_specialoffer_1");
    answerStore(game, "Fail");
    // Another offer takes the place of the first before the restart, so the 40 diamonds and 2
    // mittens have to come from what was kept when the purchase failed.
    game.play([] { offerSpecial(R"({"product": "kvl_specialoffer_2"})"); });
    startAgain(game);
    tellOf(game, "kvl_specialoffer_1", "late");
    EXPECT_EQ(game.play(belongings), plus({40, 0, 0, 0, 2}));
}

/// Whatever the device's clock said when it failed.
TEST(LatePurchaseTest, APromiseHoldsForSevenTrueDaysAfterTheFailure) {
    for (const double daysAhead : {0, 365, -365}) {
        SCOPED_TRACE(daysAhead);
        TestGame game;
        cloud::startAndSync(game);
        const double today = game.device.time->now();
        // The server goes away before the clock is changed, so the game cannot learn the true time
        // from it when the purchase fails.
        game.device.backend->isUnreachable = true;
        game.device.time->setNow(today + TimeUtils::daystoMs(daysAhead));
        startAgain(game);
        game.play([] { offerSpecial(R"({"diamond": 40, "mitten": 2})"); });
        askFor(game, "kvl_specialoffer_1");
        answerStore(game, "Fail");
        cloud::mendServer(game);
        // Counts the days from the true date, not from the wrong clock. The same game is used for
        // each call, so the days have to rise: 1 and 6 lie within the seven, 9 beyond.
        const auto isPromisedAfter = [&](double days) {
            game.device.time->setNow(today + TimeUtils::daystoMs(days));
            startAgain(game);
            cloud::sync(game);
            return game.play(
                [] { return PurchaseLedger::getInstance()->requestFor("kvl_specialoffer_1") != nullptr; });
        };
        EXPECT_TRUE(isPromisedAfter(1));
        EXPECT_TRUE(isPromisedAfter(6));
        EXPECT_FALSE(isPromisedAfter(9));
    }
}

TEST(LatePurchaseTest, APotThatIsPaidForLateLeavesTheNextOneAsItIs) {
    TestGame game;
    game.start();
    game.play([] { GoldenPotManager::addDiamonds(160); });
    askFor(game, "kvl_golden_pot");
    // The pot is emptied and filled with 40 while the player is still paying. The purchase gives
    // the 160 that were asked for and must not empty the new pot.
    game.play([] {
        GoldenPotManager::clearDiamonds();
        GoldenPotManager::addDiamonds(40);
    });
    answerStore(game, "Buy");
    EXPECT_EQ(game.play(belongings), plus({160}));
    EXPECT_EQ(game.play([] { return appData()->diamondsInPot; }), 40);
}

TEST(LatePurchaseTest, ADamagedSaveCostsNoPurchaseWheneverItIsDamaged) {
    // Frames of a sixtieth of a second, so the save is damaged between about 17 milliseconds and
    // one second after the payment, at different stages of the granting.
    for (const int frames : {1, 2, 3, 4, 6, 10, 60}) {
        SCOPED_TRACE(frames);
        TestGame game;
        // Without a server the goods cannot be restored from there, so they must survive on the
        // device.
        game.device.backend->isThere = false;
        game.start();
        askFor(game, "kvl_newpack2");
        game.device.prompt->answer("Buy");
        game.wait(frames / 60.0);
        game.device.files->write("stores/kvl.json", "not a save");
        game.takeErrors();
        startAgain(game);
        game.takeErrors();
        EXPECT_EQ(game.play(belongings), plus({55}));
        EXPECT_EQ(unfinishedIn(game), 0);
    }
}

TEST(LatePurchaseTest, APurchaseThatTheStoreTellsToBothDevicesIsGivenByOne) {
    for (const bool isOffline : {false, true}) {
        SCOPED_TRACE(isOffline);
        TestGame phone;
        cloud::startAndSync(phone);
        cloud::joinAccount(phone, "77");
        // Sharing the phone's backend makes both devices talk to the same server, and joining the
        // same account lets their progress meet.
        TestGame tablet{phone.device.backend};
        cloud::startAndSync(tablet);
        cloud::joinAccount(tablet, "77");

        askFor(phone, "kvl_newpack2");
        answerStore(phone, "Buy");
        tablet.device.backend->isUnreachable = isOffline;
        const std::string order =
            phone.play([] { return (*appData()->sharedObject->find("grantedTransactions"))[0].text(); });
        tellOf(tablet, "kvl_newpack2", order);
        cloud::mendServer(tablet);
        // Two rounds in turn, so that what either device has sent also gets back to the other
        // before the goods are counted.
        for (TestGame* device : {&tablet, &phone, &tablet, &phone}) cloud::sync(*device);
        for (TestGame* device : {&tablet, &phone}) EXPECT_EQ(device->play(belongings), plus({55}));
        EXPECT_EQ(unfinishedIn(tablet), 0);
    }
}

TEST(LatePurchaseTest, APurchaseThatIsToldOnceMoreAfterAReinstallWasGivenAlready) {
    TestGame game;
    cloud::startAndSync(game);
    askFor(game, "kvl_newpack2");
    answerStore(game, "Buy");
    const std::string order =
        game.play([] { return (*appData()->sharedObject->find("grantedTransactions"))[0].text(); });
    // The order number was read beforehand, since the reinstall takes the local save with it.
    game.reinstallAndLaunch();
    game.waitForFirstScreen();
    tellOf(game, "kvl_newpack2", order);
    for (int sync = 0; sync < 2; ++sync) cloud::sync(game);
    EXPECT_EQ(game.play(belongings), plus({55}));
    EXPECT_EQ(unfinishedIn(game), 0);
}

TEST(LatePurchaseTest, APackWithoutDiamondsOutlivesAReinstallToo) {
    TestGame game;
    cloud::startAndSync(game);
    // The pack holds mittens alone, so the diamonds cannot show whether it was restored; 2 + 20 =
    // 22 mittens are expected.
    game.play([] { offerSpecial(R"({"mitten": 20})"); });
    askFor(game, "kvl_specialoffer_1");
    answerStore(game, "Buy");
    game.reinstallAndLaunch();
    cloud::waitUntilSynced(game);
    EXPECT_EQ(game.play(belongings), plus({.mittenCount = 20}));
}

}  // namespace
}  // namespace game
