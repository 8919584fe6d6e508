/*
 * Checks that a diamond count kept on both a device and a server neither loses nor doubles
 * anything. The first test calls reconcile and confirm by hand on a table of cases; the later ones
 * let a whole TestGame earn, spend and sync against a fake server that answers late, wrongly or
 * not at all. Changes wait in a journal in the save, a sync adds them to the server's count, and
 * what was written leaves the journal. The last test mixes all this in long random rides and
 * compares the outcome with a tally kept beside the game.
 */
#include <random>

#include "game/cloud/player/DiamondsReconciler.h"
#include "game/shop/DiamondsManager.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "tests/game/cloud/CloudPlayer.h"

namespace game::cloud {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// With a journal on both sides, the device's own count doesn't matter: 100 on the server and a
// journal of 20 and -5 make 115, though the device shows 45. The sum stops at zero, so 20 - 50
// gives 0.
TEST(DiamondsReconcilerTest, TheCountIsTheServersAndWhatItHasNotHeardOf) {
    const struct {
        const char* player;
        int here;
        std::vector<int> journal;
        int count;
        // False where the outcome is what the record says already, as with 80 + 9 - 9, or with 0 -
        // 50 stopped at 0. Then reconcile returns nothing.
        bool isWritten;
        // If this is false, or the record has no "newDiamonds", the larger of "diamonds" and the
        // device's count holds and the journal is not added: 55 against 40 stays 55, and 55
        // against 70 becomes 70, not 75.
        bool isNewDiamonds = true;
        int extra = 0;
    } cases[] = {
        {R"({"newDiamonds": 100})", 45, {20, -5}, 115, true},
        {R"({"newDiamonds": 80})", 95, {}, 80, false},
        {R"({"newDiamonds": 80})", 80, {9, -9}, 80, false},
        {R"({"newDiamonds": 80})", 80, {}, 87, true, true, 7},
        {R"({"newDiamonds": 20})", 10, {-50}, 0, true},
        {R"({"newDiamonds": 0})", 10, {-50}, 0, false},
        // A save, or a record, from before the journal.
        {R"({"diamonds": 55, "newDiamonds": 3})", 40, {5}, 55, true, false},
        {R"({"diamonds": 55})", 70, {5}, 70, true, false},
        {R"({"diamonds": 55})", 30, {}, 55, true},
    };
    TestGame game;
    game.device.backend->isThere = false;
    game.start();
    for (const auto& row : cases)
        game.play([&] {
            SCOPED_TRACE(row.player);
            AppData& data = *appData();
            data.diamondCount = row.here;
            data.diamondsTransactionStack = row.journal;
            data.isNewDiamonds = row.isNewDiamonds;
            data.extraDiamondCount = row.extra;
            auto* wallet = DiamondsReconciler::getInstance();
            EXPECT_EQ(wallet->reconcile(*parseJson(row.player)),
                      row.isWritten ? std::optional(row.count) : std::nullopt);
            EXPECT_EQ(data.diamondCount, row.count);

            // confirm may drop just what reconcile has counted. If it emptied the whole journal,
            // this -1 would never reach the server.
            data.diamondsTransactionStack.push_back(-1);  // while the write is under way
            wallet->confirm();
            EXPECT_THAT(data.diamondsTransactionStack, ElementsAre(-1));
            EXPECT_TRUE(data.isNewDiamonds);
            EXPECT_EQ(data.extraDiamondCount, 0);
        });
}

// 30 at the start, 18 earned, 9 spent and 1 earned during the delayed sync make 40.
TEST(DiamondsReconcilerTest, WhatAFirstSessionWithoutNetworkEarnedCountsOnce) {
    TestGame game;
    game.device.backend->isUnreachable = true;
    startAndSync(game);
    earn(game, 18);
    game.play([] { DiamondsProcessor::getInstance()->spend(9, always([] {}), {}); });
    mendServer(game);
    game.device.backend->delayMilliseconds = 500;
    game.play([] { app()->cloudManager->sync(); });
    game.wait(0.8);
    earn(game, 1);  // while the player is being made
    game.wait(5);
    sync(game);
    EXPECT_EQ(saved(game).diamondCount, 40);
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], 40);
}

TEST(DiamondsReconcilerTest, AWriteWhoseAnswerIsLostCountsOnceEvenInTheNextRun) {
    TestGame game;
    startAndSync(game);
    loseAnswersTo(game, "PUT classes/Player");
    earn(game, 18);
    game.wait(1);
    // The write has arrived, but the device doesn't know it and still has the 18 in its journal.
    // Adding them again after the restart would give 48 + 18 + 2 = 68 instead of 50.
    ASSERT_EQ(playerOnServer(game)["newDiamonds"], 48);
    earn(game, 2);
    game.wait(0.1);
    mendServer(game);
    game.killAndLaunch();
    waitUntilSynced(game);
    EXPECT_EQ(saved(game).diamondCount, 50);
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], 50);
}

TEST(DiamondsReconcilerTest, WhatAFullDiskCannotNoteAsSentIsNotSent) {
    TestGame game;
    startAndSync(game);
    game.device.backend->delayMilliseconds = 500;
    earn(game, 18);
    // Long enough for the 18 to be saved, too short for a sync to finish with answers that take
    // half a second. From here on the save can't change, so a write sent now would be counted
    // again after the restart: 66 instead of 48.
    game.wait(0.2);
    game.device.files->writesLeft = 0;
    game.wait(UNTIL_QUIET);
    game.takeErrors();
    mendServer(game);
    game.killAndLaunch();
    waitUntilSynced(game);
    EXPECT_EQ(saved(game).diamondCount, 48);
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], 48);
}

TEST(DiamondsReconcilerTest, AViewThatFailsTakesNoPriceWithoutItsGoods) {
    // Pointers to members, so that one body tests a listener that throws on either signal. The
    // goods must still be handed out once, and 30 - 9 = 21 must reach both the save and the
    // server.
    for (const auto signal : {&DiamondsManager::decreasingDiamondEvent, &DiamondsManager::diamondChanged}) {
        TestGame game;
        startAndSync(game);
        int goods = 0;
        game.play([&] {
            (DiamondsManager::getInstance()->*signal).addListener(always([] {
                throw Error("A view fails");
            }));
            DiamondsProcessor::getInstance()->spend(9, always([&] { ++goods; }), {});
        });
        game.wait(UNTIL_QUIET);
        EXPECT_FALSE(game.takeErrors().empty());
        EXPECT_EQ(goods, 1);
        EXPECT_EQ(saved(game).diamondCount, 21);
        EXPECT_EQ(playerOnServer(game)["newDiamonds"], 21);
    }
}

TEST(DiamondsReconcilerTest, APriceIsPaidFromTheServersCountOrWithoutItFromTheDevices) {
    TestGame game;
    startAndSync(game);
    std::string answers;
    const auto spend = [&](int price) {
        game.play([&] {
            DiamondsProcessor::getInstance()->spend(price, always([&] { answers += "paid "; }),
                                                    always([&] { answers += "refused "; }));
        });
        waitOutTimeouts(game);
    };
    // The device still shows 30, so a price of 20 would pass there. The server's 10 decides, and
    // it is refused.
    changeOnServer(game, R"({"newDiamonds": 10})");
    spend(20);
    // Without an answer the device's count decides once the request has timed out. The 10 is paid
    // and stays in the journal for a later sync.
    game.device.backend->isSilent = true;
    spend(10);
    EXPECT_EQ(answers, "refused paid ");
    EXPECT_THAT(saved(game).diamondsTransactionStack, ElementsAre(-10));
}

/// A player who earns, spends and buys, on a device and a network that do their worst.
class RoughRide {
public:
    explicit RoughRide(int seed) : _random(seed) {
        game.device.backend->isSilent = seed % 2 == 0;  // not even the player is made in peace
        game.start();
    }

    // One random act, then zero to four frames of 1/60 second, so that the next act often falls
    // into the middle of a request.
    void step() {
        const int roll = upTo(100);
        if (roll < 24)
            earnSome();
        else if (roll < 48)
            spendSome();
        else if (roll < 53)
            buy();
        else if (roll < 63)
            game.play([] { app()->cloudManager->sync(); });
        else if (roll < 68)
            kill();
        else if (roll < 71)
            game.goAway(upTo(600));
        else if (roll < 85)
            changeWeather();
        else
            game.device.time->advance(upTo(16'000));
        game.wait(upTo(5) / 60.0);
    }

    // Purchases are counted outside the save: once the store has taken the money, a kill doesn't
    // undo them and the pack is still owed.
    int expected() { return AppData::START_DIAMOND_COUNT + game.play(tally) + purchases * IN_THE_PACK; }

    TestGame game;
    int spends = 0, purchases = 0, kills = 0;

private:
    static constexpr int IN_THE_PACK = 55;

    /// Earned less spent. It stands in a spare field of the save, as the goods and the reasons do: what a
    /// kill takes away before it is written hasn't happened.
    static int& tally() { return appData()->smartDailyBonusIndex; }

    // From 0 to bound - 1; the bound must be positive. The standard fixes the numbers of mt19937
    // for a seed, so a ride that fails can be repeated.
    int upTo(int bound) { return static_cast<int>(_random() % bound); }

    void earnSome() {
        const int amount = 1 + upTo(12);
        // The diamonds and the tally change in one go. A kill is a step of its own and can't come
        // between them.
        game.play([&] {
            DiamondsProcessor::getInstance()->addDiamonds(amount);
            tally() += amount;
        });
    }

    void spendSome() {
        const int price = 1 + upTo(40);
        // The tally changes when the price is paid, not when it is asked: a refusal, or a kill
        // before the answer, must leave it alone.
        const auto paid = [this, price] { tally() -= price, ++spends; };
        game.play([&] { DiamondsProcessor::getInstance()->spend(price, always(paid), {}); });
    }

    void buy() {
        game.waitForFirstScreen();
        if (!game.play([] { return PurchaseManager::tryToPurchaseProduct("kvl_newpack2"); })) return;
        game.wait(0.1);
        if (!game.device.prompt->question()) return;  // the store has no prices yet
        game.device.prompt->answer("Buy");
        game.wait(1 / 60.0);  // the store has taken the money
        ++purchases;
    }

    void kill() {
        game.killAndLaunch();
        while (!game.play([] { return global<Application>() && app()->looper; })) game.wait(1 / 60.0);
        ++kills;
    }

    void changeWeather() {
        // Mending first keeps the troubles from piling up. Rolls 6 to 8 set none, so about a third
        // of the changes bring fair weather.
        mendServer(game);
        platform::FakeBackend& server = *game.device.backend;
        const int weather = upTo(9);
        server.isSilent = weather == 0;
        server.isForgetful = weather == 1;
        if (weather == 2) loseAnswersTo(game, "PUT");
        if (weather == 3) server.delayMilliseconds = upTo(20'000);
        if (weather == 4) answerInstead(game, "PUT", {500});
        game.play([&] { game.device.device->setReachable(weather != 5); });
    }

    std::mt19937 _random;
};

void expectAllDiamondsAfterRide(int seed) {
    SCOPED_TRACE(seed);
    RoughRide ride(seed);
    TestGame& game = ride.game;
    for (int i = 0; i < 1000; ++i) ride.step();

    // The server and the network must both be well, and old requests timed out, before the last
    // sync can settle the journal.
    mendServer(game);
    game.play([&] { game.device.device->setReachable(true); });
    game.waitForFirstScreen();
    waitOutTimeouts(game);
    sync(game);
    EXPECT_EQ(saved(game).diamondCount, ride.expected());
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], ride.expected());
    EXPECT_THAT(saved(game).diamondsTransactionStack, IsEmpty());
    EXPECT_TRUE(game.play([&] { return game.device.shop->unfinished().empty(); }));
    // A ride on which little happened would prove little, so each of the three must have happened
    // more than 20 times.
    EXPECT_GT(std::min({ride.spends, ride.purchases, ride.kills}), 20) << "the ride was too smooth";
}

TEST(DiamondsReconcilerTest, OnARoughRideNoDiamondIsLostAndNoneIsDoubled) {
    for (int seed = 1; seed <= 4; ++seed) expectAllDiamondsAfterRide(seed);
}

}  // namespace
}  // namespace game::cloud
