/*
 * Takes players through connecting and leaving, first with Facebook and then with the device's own
 * account. The Facebook tests mostly begin with connectInSettings, which ends with the settings
 * open on a connected player, and then disturb one thing before Log out is tapped. The sign-in
 * tests put a TestAccount into the application and compare the player's id here with the rows on
 * the server. Logins and requests take game time, so a wait follows nearly every tap.
 */
#include "game/profile/connect/SaveProgressModel.h"
#include "tests/game/cloud/CloudPlayer.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/profile/connect/TestAccount.h"

namespace game {
namespace {

using cloud::playerOnServer;
using testing::ElementsAre;

void tapAndWait(TestGame& game, std::string_view button, double seconds = 1.5) {
    game->tap(button);
    game.wait(seconds);
}

// The login asks through the device's prompt, outside the game's own tree, so it can't be answered
// with a tap.
void answerLogin(TestGame& game, const char* button) {
    game.device.prompt->answer(button);
    game.wait(2);
}

/// As one who knows the gift already.
void connectInSettings(MapTest& test) {
    appData()->wasFBConnected = true;
    test.enter();
    tapAndWait(test.game, "settings");
    tapAndWait(test.game, "Connect");
    answerLogin(test.game, "Anna");
    ASSERT_TRUE(test.game->sees("You're connected!") && test.game->sees("Log out"));
    // Closing the success dialog has to bring up a new map. The settings went with the old one, so
    // they are opened again for the caller.
    const Ref<LevelPack> before = test.map();
    tapAndWait(test.game, "ok_blue_icon_btn", 4);
    EXPECT_NE(test.map(), before);
    tapAndWait(test.game, "settings");
}

MAP_TEST(ConnectTest, APlayerConnectsInTheSettingsAndLeavesAgain) {
    connectInSettings(*this);
    tapAndWait(game, "Log out");
    EXPECT_THAT(dialogs(), ElementsAre("NewSettingsDialog", "FacebookLogOutSuccessDialog"));
    EXPECT_TRUE(game->sees("Connect"));
    EXPECT_FALSE(appData()->isFacebookConnected || game.device.social->isLoggedIn());
}

MAP_TEST(ConnectTest, APlayerWhomTheNetworkHasForgottenCanLeaveToo) {
    connectInSettings(*this);
    // Ends the login on the network's side only; the player's data still says connected. Log out
    // must work from there as well.
    game.device.social->logOut();
    tapAndWait(game, "Log out");
    EXPECT_THAT(dialogs(), ElementsAre("NewSettingsDialog", "FacebookLogOutSuccessDialog"));
    EXPECT_FALSE(appData()->isFacebookConnected);
}

MAP_TEST(ConnectTest, NobodyLeavesBeforeTheServerKnowsTheDiamonds) {
    connectInSettings(*this);
    // The server goes away only after the connection was made. Leaving is then refused, and the
    // player stays connected instead of losing what wasn't saved.
    game.device.backend->isUnreachable = true;
    tapAndWait(game, "Log out");
    EXPECT_THAT(dialogs(), ElementsAre("NewSettingsDialog", "NoInternetDialog"));
    EXPECT_TRUE(appData()->isFacebookConnected);
}

MAP_TEST(ConnectTest, ASlowLogoutEndsAlsoWhenTheSettingsAreClosed) {
    connectInSettings(*this);
    // Each answer now takes 4 seconds. The settings are closed 0.2 seconds after the tap, long
    // before the first one, and the 12 seconds leave room for three answers in a row.
    game.device.backend->delayMilliseconds = 4000;
    tapAndWait(game, "Log out", 0.2);
    closeDialog();
    game.wait(12);
    EXPECT_THAT(dialogs(), ElementsAre("FacebookLogOutSuccessDialog"));
}

MAP_TEST(ConnectTest, TheMapInvitesAfterLevelSevenAndARefusalIsTold) {
    game.isAskedQuestions = true;
    game.device.notifications->setStatus("authorised");
    playUpTo(7);
    enter({.moving = true, .afterComplete = true});
    game.wait(4);
    while (!dialogs().empty() && dialogs().back() != "FacebookDialog") closeDialog();
    // The loop before also ends when no dialog is left, so this line makes sure that the
    // invitation has really come.
    ASSERT_TRUE(game->sees("18"));
    tapAndWait(game, "fb_icon_tbn");
    answerLogin(game, "Cancel");
    // The place where the login began is remembered, here the invitation and not the settings.
    EXPECT_EQ(app()->fbLocation, "fbDialog");
    EXPECT_THAT(dialogs(), ElementsAre("FacebookConnectFailedDialog"));
}

// ---- the device's own account

/// A player of that account, who plays on so many other devices.
std::string addOwner(TestGame& game, int devices) {
    const std::string id =
        game.device.backend->add("Player", Value::record({{"appleUID", "ada"}, {"appleActive", true}}));
    // A device belongs to a player through a pointer in its own row, so these rows are all it
    // takes to make the player one of several devices.
    for (int i = 0; i < devices; ++i)
        game.device.backend->add("Device", Value::record({{"playerId", Parse::pointer("Player", id)}}));
    return id;
}

MAP_TEST(SignInTest, SwitchedOffItIsNeverSignedIn) {
    // This account marks the player's data as signed in but is never put into the application. The
    // data alone must not count as a sign-in.
    make<TestAccount>()->signIn();
    SaveProgressModel::getInstance()->appleLoginHandler();
    game.wait(8);
    EXPECT_FALSE(app()->appleSignIn->isSignedIn());
    EXPECT_FALSE(app()->screenManager->currentScreen->isHaveActiveDialogs());
}

MAP_TEST(SignInTest, ARefusalIsTold) {
    TestAccount::switchOn()->isRefused = true;
    enter();
    // A refusing TestAccount answers within the call itself, so the dialog is there without a
    // wait.
    SaveProgressModel::getInstance()->appleLoginHandler();
    EXPECT_THAT(dialogs(), ElementsAre("AppleConnectErrorDialog"));
}

TEST(SignInTest, TheDeviceTakesThePlayerOfTheAccountAndLeavesItToTheOthers) {
    for (const int otherDevices : {-1, 0, 2}) {  // -1: the account has no player yet
        SCOPED_TRACE(otherDevices);
        MapTest test;
        TestGame& game = test.game;
        game.playThrough([&] {
            TestAccount::switchOn();
            test.enter();
            game.wait(2);
            // Without a player of the account, the device's own becomes its owner and keeps its
            // id. Otherwise the id has to change to that of the row added here.
            const std::string owner = otherDevices < 0 ? appData()->playerId() : addOwner(game, otherDevices);
            SaveProgressModel::getInstance()->appleLoginHandler();
            game.wait(2);
            EXPECT_THAT(test.dialogs(), ElementsAre("AppleSuccessConnectDialog"));
            EXPECT_EQ(appData()->playerId(), owner);
            EXPECT_TRUE(playerOnServer(game)["appleActive"].flag());

            tapAndWait(game, "ok_blue_icon_btn", 4);
            tapAndWait(game, "settings");
            tapAndWait(game, "Log out", 2);
            EXPECT_THAT(test.dialogs(), ElementsAre("NewSettingsDialog", "AppleSuccessDisconnectDialog"));
            EXPECT_TRUE(game->sees("Connect"));
            // With 0 other devices, or none known, the device keeps the player after logging out.
            // With 2 others the player is left to them, and this device goes on under another id.
            EXPECT_EQ(appData()->playerId() == owner, otherDevices < 2);
            EXPECT_FALSE(playerOnServer(game)["appleActive"].flag());
        });
    }
}

TEST(SignInTest, ANewDeviceFindsThePlayerOfItsAccountOrMakesOne) {
    for (const bool isKnown : {true, false}) {
        TestGame game;
        // The server is out of reach during the start, so the device can't get a player before the
        // account is signed in.
        game.device.backend->isUnreachable = true;
        game.start();
        game.playThrough([&] {
            const std::string owner = isKnown ? addOwner(game, 1) : "";
            TestAccount::switchOn()->signIn();
            game.device.backend->isUnreachable = false;
            // The first contact with the server happens here, with the account already known.
            app()->cloudManager->initCloud();
            game.wait(3);
            // One row in both cases: the one added above is found and not doubled, or a single new
            // one is made.
            EXPECT_EQ(game.device.backend->rows("Player").size(), 1u);
            EXPECT_EQ(playerOnServer(game)["appleUID"].text(), "ada");
            EXPECT_FALSE(appData()->deviceId.empty());
        });
    }
}

}  // namespace
}  // namespace game
