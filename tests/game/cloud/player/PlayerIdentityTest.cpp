/*
 * Decides which player a device belongs to, and checks that trouble on the way creates no second
 * player and loses none. A device looks for its player on the server and makes one only if the
 * search gives a clear answer; a login then moves it to the account's player, or ties its own to
 * the account. The tests break single requests, reinstall, switch accounts and delete records,
 * then compare the id, the diamonds and the levels in the save with the rows on the server.
 * mendServer ends a trouble, and mostly a sync follows it before the outcome is read.
 */
#include "game/cloud/player/AccountDeletionManager.h"
#include "tests/game/cloud/player/WithAccounts.h"

namespace game::cloud {
namespace {

using testing::IsEmpty;
using testing::SizeIs;

class PlayerIdentityTest : public WithAccounts {};

TEST_F(PlayerIdentityTest, SyncsThatOverlapMakeOnePlayerAndOneDevice) {
    // Longer than a sync in the loop is apart from the next, so that they overlap while the player
    // and the device are being made.
    server->delayMilliseconds = 3000;
    game.start();
    for (int i = 0; i < 12; ++i) sync(game);
    EXPECT_THAT(server->rows("Player"), SizeIs(1));
    EXPECT_THAT(server->rows("Device"), SizeIs(1));
}

TEST_F(PlayerIdentityTest, ASearchThatFailsCostsAReturningPlayerNothing) {
    startAndSync(game);
    win(game, 1, 3, 500);
    const std::string id = saved(game).playerId();
    // An error, an answer without a result and a result of the wrong type. None of them says that
    // the device is unknown, so no player may be made: the id stays empty until a search succeeds.
    for (const platform::Reply& reply : {platform::Reply{500}, {200, "{}"}, {200, R"({"result": [7]})"}}) {
        answerInstead(game, "POST functions/isDeviceIFAinDB", reply);
        game.reinstallAndLaunch();
        waitUntilSynced(game);
        EXPECT_EQ(saved(game).playerId(), "") << reply.body;
    }
    mendServer(game);
    sync(game);
    EXPECT_EQ(saved(game).playerId(), id);
    EXPECT_EQ(saved(game).stars[0], 3);
}

/// Nobody should have to win a level for that.
TEST_F(PlayerIdentityTest, ANewPhoneInABadNetworkFindsItsPlayerAsSoonAsItGetsThrough) {
    startAndSync(game);
    win(game, 1, 3, 500);
    const std::string id = saved(game).playerId();
    // The empty text is the start of every request, so in the first round nothing gets through.
    // The others break one step each of finding the player and his levels.
    for (const char* lost : {"", "POST functions/isDeviceIFAinDB", "GET classes/Player",
                             "GET classes/LevelDataShort", "GET classes/LevelData/"}) {
        SCOPED_TRACE(lost);
        server->interfere = [=](const platform::FakeBackend::Call& call) {
            // The slash added at the end lets "GET classes/LevelData/" match that table without
            // matching LevelDataShort.
            const bool isLost = join(call.method, ' ', call.path, '/').starts_with(lost);
            return isLost ? std::optional(platform::Reply{.problem = "Timeout was reached"}) : std::nullopt;
        };
        game.reinstallAndLaunch();
        game.waitForFirstScreen();
        game.wait(20);
        ASSERT_EQ(saved(game).stars[0], 0);
        mendServer(game);
        // No sync is asked for here: the game has to try again by itself.
        game.wait(20);
        EXPECT_EQ(saved(game).playerId(), id);
        EXPECT_EQ(saved(game).stars[0], 3);
    }
}

/// There may be a crowd of them, as on the day on which the game comes out.
TEST_F(PlayerIdentityTest, NewPhonesAskAServerInTroubleLessAndLess) {
    int questions = 0;
    server->interfere = [&](const platform::FakeBackend::Call& call) {
        const bool isSearch = call.is("POST functions/isDeviceIFAinDB");
        questions += isSearch;
        return isSearch ? std::optional(platform::Reply{.problem = "Timeout was reached"}) : std::nullopt;
    };
    startAndSync(game);
    game.wait(120);
    // It keeps asking, but at most 7 times in two minutes, which is 17 seconds or more between
    // questions on average.
    EXPECT_GT(questions, 3);
    EXPECT_LT(questions, 8);

    mendServer(game);
    server->isUnreachable = true;
    game.reinstallAndLaunch();
    game.waitForFirstScreen();
    game.wait(120);
    mendServer(game);
    // Five seconds is much shorter than those pauses, so the return of the network itself has to
    // start the search.
    game.wait(5);
    EXPECT_NE(saved(game).playerId(), "") << "it knows when the network is back";
}

TEST_F(PlayerIdentityTest, ADeviceWhoseRecordWentAstrayGetsExactlyOne) {
    for (const bool hasArrived : {false, true}) {
        TestGame phone;
        // In one round the record is stored and its answer lost, in the other it is refused. The
        // device sees a failure both times, yet must neither add a second row nor go without one.
        hasArrived ? loseAnswersTo(phone, "POST classes/Device")
                   : answerInstead(phone, "POST classes/Device", {500});
        startAndSync(phone);
        waitOutTimeouts(phone);
        mendServer(phone);
        sync(phone);
        ASSERT_THAT(phone.device.backend->rows("Device"), SizeIs(1));
        EXPECT_EQ(phone.device.backend->rows("Device")[0]["objectId"], saved(phone).deviceId);
    }
}

TEST_F(PlayerIdentityTest, APlayerWhomTheServerHasLostIsMadeAnewFromTheDevice) {
    startAndSync(game);
    earn(game, 12);
    win(game, 1, 3, 500);
    const std::string lost = saved(game).playerId();
    // An empty record as the condition matches every row, so the server forgets all its players.
    server->data.remove("Player", Value::record());
    answerInstead(game, "POST functions/removeDevice", {500});  // so the search still finds the way to him
    earn(game, 1);
    sync(game);
    sync(game);
    EXPECT_NE(saved(game).playerId(), lost);
    // 30 + 12 + 1: the new record is filled from the save, and the level moves to the new id.
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], 43);
    EXPECT_THAT(rowsOf(game, "LevelDataShort", saved(game).playerId()), SizeIs(1));
    EXPECT_THAT(rowsOf(game, "LevelDataShort", lost), IsEmpty());
}

TEST_F(PlayerIdentityTest, AnAccountIsNeverGivenToASecondPlayer) {
    startAndSync(game);
    const std::string first = saved(game).playerId(), owner = addOwnerOf("77");
    // Two searches tell whether the account has an owner. If either fails, that is unknown, and
    // the guest must neither leave his player nor be tied to the account.
    for (const char* search : {"getDeviceCountLinkedToFb", "findPlayersByFbIds"}) {
        answerInstead(game, join("POST functions/", search), {500});
        logIn("77");
        EXPECT_EQ(saved(game).playerId(), first);
        EXPECT_TRUE(playerOnServer(game)["fbId"].textContent().empty()) << search;
    }
    mendServer(game);
    logIn("77");
    EXPECT_EQ(saved(game).playerId(), owner);
    EXPECT_EQ(saved(game).maxDoneLevel(), 7);
    EXPECT_EQ(saved(game).diamondCount, 80);
    // The guest's own player is gone after the move; the owner's is left.
    EXPECT_THAT(server->rows("Player"), SizeIs(1));
}

TEST_F(PlayerIdentityTest, ALoginBeforeThereIsAPlayerLeadsToTheAccountsOwn) {
    server->isUnreachable = true;
    startAndSync(game);
    // Written straight into the server's data, which works although the game can't reach it.
    const std::string owner = addOwnerOf("77");
    mendServer(game);
    logIn("77");
    EXPECT_EQ(saved(game).playerId(), owner);
    EXPECT_THAT(rowsOf(game, "Device", owner), SizeIs(1));
}

TEST_F(PlayerIdentityTest, APlayerWhoHasAnAccountOfHisOwnOutlivesASwitch) {
    startAndSync(game);
    // Tied to account 11, this player isn't a guest's, so his row must outlive the login to 77.
    changeOnServer(game, R"({"fbId": "11"})");
    sync(game);
    const std::string owner = addOwnerOf("77");
    logIn("77");
    EXPECT_EQ(saved(game).playerId(), owner);
    EXPECT_THAT(server->rows("Player"), SizeIs(2));
}

TEST_F(PlayerIdentityTest, ChangingAccountsRemovesNobodysPlayer) {
    startAndSync(game);
    const std::string first = saved(game).playerId(), second = addOwnerOf("77");
    // Nobody has account 11 yet, so it takes the player who is there, and his 530 diamonds belong
    // to it from now on.
    logIn("11");
    earn(game, 500);
    win(game, 1, 3, 500);
    logOut();
    logIn("77");
    ASSERT_EQ(saved(game).playerId(), second);
    sync(game);
    logOut();
    logIn("11");
    EXPECT_EQ(saved(game).playerId(), first);
    EXPECT_EQ(saved(game).diamondCount, 530);
    EXPECT_THAT(server->rows("Player"), SizeIs(2));
}

TEST_F(PlayerIdentityTest, TwoPeopleByTurnsOnOneTabletKeepTheirOwn) {
    startAndSync(game);
    const std::string first = saved(game).playerId();
    logIn("11");
    earn(game, 500);
    win(game, 1, 3, 500);
    logOut();
    buy("kvl_newpack2");  // between the two: it goes to the one who logs in next
    // Account 77 is unknown, but the device's player belongs to 11. A new one is made with the 30
    // of the start and the 55 bought, without the 500 that the other earned.
    logIn("77");
    const std::string second = saved(game).playerId();
    EXPECT_NE(second, first);
    EXPECT_EQ(playerOnServer(game)["fbId"], "77");
    EXPECT_EQ(saved(game).diamondCount, 30 + 55);
    EXPECT_TRUE(saved(game).wasAnyPurchase);
    EXPECT_EQ(saved(game).stars[0], 3) << "the levels go along";
    earn(game, 1);
    sync(game);
    // Counted after a sync, when the notes of the first visit are on the server.
    const size_t notes = playerOnServer(game)["purse"].members().size();
    for (int turn = 0; turn < 2; ++turn) {
        logOut();
        logIn("11");
        EXPECT_EQ(saved(game).playerId(), first);
        // Not 585: the pack has gone to the other account and must not be given here as well.
        EXPECT_EQ(saved(game).diamondCount, 530);
        logOut();
        logIn("77");
        EXPECT_EQ(saved(game).playerId(), second);
        EXPECT_EQ(saved(game).diamondCount, 86);
    }
    EXPECT_EQ(playerOnServer(game)["purse"].members().size(), notes) << "They don't grow with each visit";
}

TEST_F(PlayerIdentityTest, WhatWasEarnedWithoutANetworkReachesThePlayerWhoWasLeft) {
    startAndSync(game);
    const std::string first = saved(game).playerId();
    logIn("11");
    addOwnerOf("77");
    // The 20 can't reach the server before the device changes players. They have to be kept for
    // the first one and sent later, not added to the 80 of the second.
    answerInstead(game, "PUT classes/Player", {500});
    earn(game, 20);
    game.wait(1);
    logOut();
    logIn("77");
    EXPECT_EQ(saved(game).diamondCount, 80);
    mendServer(game);
    sync(game);
    sync(game);
    // Looked up by id, because playerOnServer shows the player whom the device has now.
    EXPECT_EQ(server->data.first("Player", Value::record({{"objectId", first}}))["newDiamonds"], 50);
    EXPECT_EQ(saved(game).diamondCount, 80);
}

TEST_F(PlayerIdentityTest, AnAccountThatWasDeletedOnOneDeviceDoesNotComeBackFromTheOther) {
    startAndSync(game);
    logIn("77");
    const std::string id = saved(game).playerId();
    TestGame tablet{game.device.backend};
    startAndSync(tablet);
    joinAccount(tablet, "77");
    // The tablet deletes the player whom the phone still has in its save. A guest's lost record is
    // made anew from the device; this one must not be.
    tablet.play([] { AccountDeletionManager::getInstance()->deleteAccountCompletely(); });
    tablet.wait(UNTIL_QUIET);
    ASSERT_THAT(server->rows("Player"), IsEmpty());

    for (int i = 0; i < 3; ++i) sync(game);
    EXPECT_THAT(server->rows("Player"), IsEmpty());
    forgetNetwork(game);
    sync(game);
    game.killAndLaunch();
    game.wait(10);
    // Checked before the title is read, as there may be no question to read it from.
    ASSERT_TRUE(game.device.prompt->question());
    EXPECT_EQ(game.device.prompt->question()->title, "Account deleted");
    EXPECT_THAT(server->rows("Player"), IsEmpty());
}

TEST_F(PlayerIdentityTest, ChangingAccountsBackAndForthRefillsNoBoosterAndRepeatsNoGift) {
    startAndSync(game);
    const std::string first = saved(game).playerId();
    addOwnerOf("77");
    logIn("11");
    changeOnServer(game, R"({"extraB1": 38})");
    // The id in the path limits the failure to this player, so writes for account 77 still get
    // through. The record goes on offering its 38 bombs.
    answerInstead(game, "PUT classes/Player/" + first, {500});  // so the gift stays in the record
    sync(game);
    ASSERT_EQ(saved(game).bomb1Count(), 40);
    logOut();
    logIn("77");
    logOut();
    logIn("11");
    ASSERT_EQ(saved(game).playerId(), first);
    // 2 + 38 = 40. Taking the gift again on the return would give 78.
    EXPECT_EQ(saved(game).bomb1Count(), 40);

    game.play([] { appData()->setBomb1Count(1); });
    logOut();
    logIn("77");
    ASSERT_NE(saved(game).playerId(), first);
    EXPECT_EQ(saved(game).bomb1Count(), 2) << "his own";
}

TEST_F(PlayerIdentityTest, APlayerWhoWasMadeUnheardIsFoundByTheAccountAndNoDiamondCountsTwice) {
    server->isUnreachable = true;
    startAndSync(game);
    earn(game, 18);
    mendServer(game);
    // The server makes the player but the device never hears of it, so its id stays empty. The
    // later sync has to find that player by the account instead of making another.
    loseAnswersTo(game, "POST functions/createPlayer");
    logIn("77");
    ASSERT_EQ(saved(game).playerId(), "");
    earn(game, 2);
    waitOutTimeouts(game);
    mendServer(game);
    sync(game);
    EXPECT_THAT(server->rows("Player"), SizeIs(1));
    // 30 + 18 + 2: what was earned before the player was made must not be added to him again.
    EXPECT_EQ(saved(game).diamondCount, 50);
    EXPECT_EQ(playerOnServer(game)["newDiamonds"], 50);
}

TEST_F(PlayerIdentityTest, TheOnlyDeviceKeepsItsPlayerWhenItLeavesTheAccount) {
    startAndSync(game);
    const std::string id = saved(game).playerId();
    logIn("77");
    // While the number of devices is unknown, the account must stay active for the others. Once
    // the count is known to be this one device, logging out ends it and the player stays.
    answerInstead(game, "POST functions/getDeviceCountLinkedToFb", {500});
    logOut();
    EXPECT_EQ(playerOnServer(game)["fbActive"], true) << "there may be other devices";
    mendServer(game);
    logIn("77");
    logOut();
    EXPECT_EQ(playerOnServer(game)["fbActive"], false);
    EXPECT_EQ(saved(game).playerId(), id);
}

/// He was left while the network failed, and what is still to be done with his record comes first.
TEST_F(PlayerIdentityTest, WhoComesBackToHisAccountAtOnceFindsHisPlayer) {
    startAndSync(game);
    logIn("11");
    const std::string id = saved(game).playerId();
    addOwnerOf("77");
    server->interfere = [&](const platform::FakeBackend::Call&) {
        // True from the moment the save has another player, so the login itself succeeds and the
        // work left over for the old record fails.
        const bool hasLeft = saved(game).playerId() != id;
        return hasLeft ? std::optional(platform::Reply{500}) : std::nullopt;
    };
    logIn("77");
    ASSERT_NE(saved(game).playerId(), id);
    mendServer(game);
    // Set by hand, so the sync already runs under account 11, with the old work still to be done,
    // before the login comes.
    game.play([] { appData()->facebookUserId = "11"; });
    sync(game);
    logIn("11");
    EXPECT_EQ(saved(game).playerId(), id);
}

TEST_F(PlayerIdentityTest, AnAnswerForAFormerPlayerTouchesNothing) {
    startAndSync(game);
    changeOnServer(game, R"({"newDiamonds": 900, "maxDoneLevel": 50})");
    server->delayMilliseconds = 1000;
    std::optional<bool> isSynced;
    game.play([&] {
        app()->cloudManager->sync();
        app()->cloudManager->syncDiamonds(always([&](bool answer) { isSynced = answer; }));
    });
    game.wait(0.5);
    // Half a second after the question and half a second before the answer, which then meets a
    // save that is no longer that player's.
    game.play([] { appData()->clear(); });
    game.wait(1);
    EXPECT_EQ(saved(game).diamondCount, 30);
    EXPECT_EQ(saved(game).maxDoneLevel(), 0);
    // An empty optional would differ from false, so this also proves that the callback was called.
    EXPECT_EQ(isSynced, false);
}

}  // namespace
}  // namespace game::cloud
