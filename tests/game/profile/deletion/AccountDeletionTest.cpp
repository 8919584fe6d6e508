/*
 * Follows the deletion of an account from the request to the end of the waiting time, when the
 * player is really erased. The fixture starts a synced game with level 9 won, so that a later
 * check of maxDoneLevel shows whether progress has survived. startAfterDays moves the device's
 * clock and launches the game anew, because a pending request is looked at when the game starts.
 * The server's answers are lost, refused or replaced to see that neither side believes too early
 * in a deletion.
 */
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/profile/deletion/AccountDeletionFlowController.h"
#include "game/profile/deletion/PlayerEraseManager.h"
#include "tests/game/cloud/CloudPlayer.h"

namespace game::cloud {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class AccountDeletionTest : public testing::Test {
protected:
    AccountDeletionTest() {
        startAndSync(game);
        win(game, 9, 3, 900);
    }

    void openFlow() {
        game.settle();
        // The flow runs on the current screen, so the game has to have settled on one first.
        game.play([] { app()->screenManager->currentScreen->run(make<AccountDeletionFlowController>()); });
        game.wait(1);
    }
    void tap(std::string_view name) {
        game->tap(name);
        game.wait(2.5);
    }
    void request() {
        game.play([] { AccountDeletionManager::getInstance()->sendDeletionRequest(); });
        game.wait(1);
    }
    void startAfterDays(int days, bool isReachable = true) {
        // The days are added to the device's present time, so calls add up: 1 and then 13 make 14
        // days since the request. With 0 the game is just launched again.
        game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(days));
        game.killAndLaunch();
        game.play([&] { game.device.device->setReachable(isReachable); });
        waitUntilSynced(game);
    }
    bool hasQuit() { return game.device.app->isOver(); }

    TestGame game;
    // Has to stand after game, since members are initialised in the order of their declaration and
    // this one reads from it.
    Ref<platform::FakeBackend> server = game.device.backend;
};

TEST_F(AccountDeletionTest, ItTakesTwoRedButtonsAndANetworkToAskForIt) {
    openFlow();
    tap("Cancel");
    openFlow();
    tap("Continue");
    game->pressBack();
    game.wait(1);
    EXPECT_THAT(game.dialogs(), IsEmpty());

    openFlow();
    tap("Continue");
    game.play([&] { game.device.device->setReachable(false); });
    tap("Delete");
    EXPECT_THAT(game.dialogs(), ElementsAre("NoInternetDialog"));
    game->pressBack();
    game.wait(3);
    game.play([&] { game.device.device->setReachable(true); });
    // An attempt without a network leaves no trace in the save, so the next start has nothing to
    // carry out.
    EXPECT_TRUE(saved(game).accountDeletionLocalData.isNone());
    EXPECT_FALSE(hasQuit());

    openFlow();
    tap("Continue");
    tap("Delete");
    ASSERT_THAT(server->rows("AccountDeletion"), SizeIs(1));
    EXPECT_EQ(server->rows("AccountDeletion")[0]["playerId"]["objectId"], saved(game).playerId());
    tap("OK");
    EXPECT_TRUE(hasQuit());
}

TEST_F(AccountDeletionTest, ForFourteenDaysItCanBeKeptOrTakenBack) {
    request();
    startAfterDays(1);
    // The player stands by the request: the game closes, but nothing is deleted yet, and the next
    // start offers Cancel again.
    tap("Delete");
    EXPECT_TRUE(hasQuit());

    // Day 14 is the last on which this test takes the request back.
    startAfterDays(13);
    tap("Cancel");
    EXPECT_FALSE(hasQuit());
    EXPECT_EQ(server->rows("AccountDeletion")[0]["canceledDeletion"], true);
    tap("btn_play_main_menu");
    EXPECT_NE(game.play([] { return app()->screenManager->currentScreen->className(); }), "MainMenu");

    // Now 44 days after the request. Since it was cancelled, its age doesn't matter any more.
    startAfterDays(30);
    EXPECT_THAT(game.dialogs(), IsEmpty());
    EXPECT_EQ(saved(game).maxDoneLevel(), 9);
}

TEST_F(AccountDeletionTest, NobodyIsToldOfADeletionThatTheServerDidNotHearOf) {
    request();
    // What has to hold as long as the server hasn't confirmed the deletion: no word of success,
    // the progress still in the save, and a game that closes after the notice.
    const auto expectItToWait = [&] {
        waitOutTimeouts(game);
        game.wait(1);
        EXPECT_THAT(game.dialogs(), ElementsAre("NoInternetDialog"));
        EXPECT_FALSE(game.device.prompt->question());
        EXPECT_EQ(saved(game).maxDoneLevel(), 9);
        game->pressBack();
        game.wait(3);
        EXPECT_TRUE(hasQuit());
    };
    startAfterDays(15, false);
    expectItToWait();
    // The server can be reached here, but the answer to one of the two calls is lost. To the game
    // that has to be the same as no deletion at all.
    for (const char* call : {"POST functions/removeClassEntries", "POST functions/removePlayer"}) {
        loseAnswersTo(game, call);
        startAfterDays(0);
        expectItToWait();
    }

    mendServer(game);
    startAfterDays(0);
    game.device.prompt->answer("OK");
    // Only now, with both calls answered, is the player told. After the OK the rows on the server
    // and the planned notifications have to be gone.
    game.wait(2);
    EXPECT_TRUE(hasQuit());
    EXPECT_THAT(server->rows("Player"), IsEmpty());
    EXPECT_THAT(server->rows("Device"), IsEmpty());
    EXPECT_THAT(game.device.notifications->notes(), IsEmpty());
}

TEST_F(AccountDeletionTest, NeitherARefusalNorALoginThatIsGoneLocksThePlayerOut) {
    request();
    // Marks the player as connected with no login behind it, and writes this down so that it
    // survives the next launch.
    game.play([] { appData()->isFacebookConnected = true, appData()->write(); });
    // A refusal is an answer, unlike the lost ones in the test before, so the game goes on to its
    // question and doesn't wait for a better network.
    answerInstead(game, "POST functions/remove", {400, R"({"code": 141, "error": "No"})"});
    startAfterDays(15);
    EXPECT_TRUE(game.device.prompt->question());
    mendServer(game);
    startAfterDays(0);
    EXPECT_TRUE(saved(game).accountDeletionLocalData.isNone());
    EXPECT_FALSE(saved(game).isFacebookConnected);
}

TEST_F(AccountDeletionTest, ADamagedSaveDeletesNobody) {
    // Zero, a negative number, three wrong types and a number far beyond 64 bits. None of them may
    // pass for a request whose time is up.
    for (const char* time : {"0", "-1", "true", R"("soon")", "null", "1e300"}) {
        game.play([&] {
            appData()->accountDeletionLocalData = Value::record({{"requestTimestamp", *parseJson(time)}});
            EXPECT_FALSE(AccountDeletionManager::getInstance()->completeDeletionAvailable()) << time;
        });
    }
}

TEST_F(AccountDeletionTest, TheDevelopersResetEmptiesEveryClassWhateverTheServerSays) {
    earn(game, 100);
    int removals = 0;
    // The hook refers to removals, a local variable, while the fixture's server lives on after the
    // test body. So it has to be taken off before the body ends.
    server->interfere = [&](const platform::FakeBackend::Call& call) {
        removals += call.is("POST functions/removeClassEntries");
        return platform::Reply{500};
    };
    const auto erase = game.play([] { return make<PlayerEraseManager>(); });
    game.play([&] { erase->startErasePlayer(); });
    game.wait(3);
    // Each call was answered with status 500, and still the run gets through its 19 removals and
    // comes to an end.
    EXPECT_EQ(removals, 19);
    EXPECT_FALSE(erase->isBusy());
    EXPECT_EQ(saved(game).playerId(), "");
    // The 100 earned at the beginning are gone; 30 is the amount that the reset leaves.
    EXPECT_EQ(saved(game).diamondCount, 30);
    EXPECT_EQ(saved(game).getTotalStarCount(), 0);
    mendServer(game);
}

}  // namespace
}  // namespace game::cloud
