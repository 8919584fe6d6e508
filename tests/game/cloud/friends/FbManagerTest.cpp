#include "core/Log.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/cloud/friends/FbUserRemover.h"
#include "game/cloud/friends/ImageLoader.h"
#include "game/cloud/friends/LeaderBoardManager.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "tests/game/cloud/CloudPlayer.h"
#include "tests/game/cloud/friends/SocialPlayer.h"

namespace game {

namespace {

using cloud::playerOnServer;
using platform::FakeBackend;
using platform::Reply;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

void play(const std::function<void(TestGame&)>& story) {
    TestGame game;
    game.start();
    game.settle();
    game.wait(1);
    game.playThrough([&] { story(game); });
}

std::vector<std::string> friendsHere() {
    std::vector<std::string> all;
    for (const FriendData& data : app()->friendsManager->fbFriendsData)
        all.push_back(join(data.name, data.maxDoneLevel));
    return all;
}

void leave() { app()->fbManager->logOut(on<&FbManager::logOutWithinGame>(app()->fbManager.get())); }

const auto ALL_FRIENDS = ElementsAre("Theo3", "Mei9", "Amir27", "Otto58", "Rosa96");

TEST(FbManagerTest, TheFirstLoginBringsAGiftANameAPhotoAndFriends) {
    play([](TestGame& game) {
        const int diamonds = appData()->diamondCount;
        logIn(game);
        EXPECT_EQ(appData()->diamondCount, diamonds + 18);
        EXPECT_THAT(game.dialogs(), ElementsAre("BatchDialog"));
        EXPECT_EQ(playerOnServer(game)["nickname"], Value("Anna"));
        EXPECT_EQ(playerOnServer(game)["fbId"], Value("1001"));
        EXPECT_EQ(appData()->selectedAvatarId, AvatarType::FACEBOOK);
        EXPECT_TRUE(app()->friendsManager->profilePictureBitmap);
        EXPECT_THAT(friendsHere(), ALL_FRIENDS);
        EXPECT_EQ(LeaderBoardManager::prepareFriendsData().front().name, "Rosa");
        EXPECT_TRUE(LeaderBoardManager::prepareFriendsData().back().isYou);

        leave();
        game.wait(1);
        EXPECT_THAT(friendsHere(), IsEmpty());
        EXPECT_FALSE(app()->friendsManager->profilePictureBitmap);
        EXPECT_EQ(playerOnServer(game)["fbActive"], Value(false));

        logIn(game);
        EXPECT_EQ(appData()->diamondCount, diamonds + 18) << "once";
        EXPECT_THAT(friendsHere(), ALL_FRIENDS);
        EXPECT_EQ(game.device.backend->rows("Friendship").size(), 7u) << "each is stored once";
    });
}

TEST(FbManagerTest, AfterAReinstallTheLoginBringsNoSecondGift) {
    TestGame game;
    game.start();
    game.settle();
    game.playThrough([&] { logIn(game); });
    const int diamonds = cloud::saved(game).diamondCount;
    game.device.social->logOut();
    game.reinstallAndLaunch();
    cloud::waitUntilSynced(game);
    game.settle();
    game.playThrough([&] {
        logIn(game);
        EXPECT_TRUE(appData()->isFacebookConnected);
        EXPECT_EQ(appData()->diamondCount, diamonds);
    });
}

TEST(FbManagerTest, TheNextStartLogsInByItselfUnlessTheNetworkHasForgottenThePlayer) {
    TestGame game;
    game.start();
    game.settle();
    game.playThrough([&] { logIn(game); });
    game.killAndLaunch();
    game.device.social->meetFriends(game.device.backend);
    game.waitForFirstScreen();
    game.wait(3);
    game.playThrough([&] {
        EXPECT_THAT(friendsHere(), ALL_FRIENDS);
        EXPECT_TRUE(app()->friendsManager->profilePictureBitmap);
        game.device.social->logOut();
        game.show<LevelPack>();
        EXPECT_FALSE(appData()->isFacebookConnected);
        EXPECT_THAT(friendsHere(), IsEmpty());
    });
}

TEST(FbManagerTest, ALoginThatDoesNotSucceedSaysSoAndLeavesNothingLocked) {
    for (const char* button : {"Cancel", "Fail"})
        play([=](TestGame& game) {
            logIn(game, button);
            EXPECT_THAT(game.dialogs(), ElementsAre("FacebookConnectFailedDialog"));
            EXPECT_FALSE(appData()->isFacebookConnected || appData()->wasFBConnected ||
                         app()->fbManager->isConnectionPending);
            game->pressBack();
            game.wait(1);
            EXPECT_THAT(game.dialogs(), IsEmpty());
        });
}

TEST(FbManagerTest, WhomTheNetworkKnowsAlreadyIsNeitherAskedNorKeptWaiting) {
    play([](TestGame& game) {
        game.device.social->meetFriends(game.device.backend);
        game.device.social->setAccount("1001");
        appData()->isFacebookConnected = true;
        appData()->facebookUserId = "1001";
        app()->fbManager->tryToConnectTOFB();
        game.wait(2.5);
        EXPECT_THAT(friendsHere(), ALL_FRIENDS);
        EXPECT_THAT(game->tree(), Not(HasSubstr("adsLoading")));
    });
}

TEST(FbManagerTest, AnotherAccountThanTheLinkedOneIsLoggedOutOnBothSides) {
    play([](TestGame& game) {
        appData()->facebookUserId = "1002";
        logIn(game, "Anna");
        EXPECT_FALSE(appData()->isFacebookConnected || game.device.social->isLoggedIn());
        EXPECT_NE(playerOnServer(game)["fbId"], Value("1001"));
        EXPECT_THAT(friendsHere(), IsEmpty());
    });
}

TEST(FbManagerTest, WhoLeavesWhileFriendsAreOnTheirWayKeepsNoneOfThem) {
    for (const double seconds : {0.1, 0.5, 0.9, 1.3, 1.7})
        play([=](TestGame& game) {
            game.device.social->meetFriends(game.device.backend);
            game.device.prompt->answers["Test network"] = "Anna";
            game.device.backend->delayMilliseconds = 200;
            app()->fbManager->connectFacebook();
            game.wait(seconds);
            leave();
            game.wait(5);
            EXPECT_THAT(friendsHere(), IsEmpty()) << seconds;
            EXPECT_FALSE(app()->friendsManager->profilePictureBitmap) << seconds;
        });
}

TEST(FbManagerTest, WhoHasTakenTheGameOffTheAccountIsUnlinkedAndTheTokenStaysSecret) {
    play([](TestGame& game) {
        std::string said;
        setLogWriter([&](Level, const std::string& line) { said += line; });
        game.device.social->errorCode = 8;
        game.device.social->error =
            "Error validating access token token-of-1001: The user has not authorized application";
        logIn(game);
        setLogWriter({});
        EXPECT_FALSE(appData()->isFacebookConnected);
        EXPECT_THAT(said, HasSubstr("validating"));
        for (const auto& [name, table] : game.device.backend->data.classes) said += toJson(table.rows);
        for (const auto& file : game.device.files->list(platform::Root::STORAGE, "stores"))
            said +=
                game.device.files->read(platform::Root::STORAGE, *platform::Path::from("stores/" + file.name))
                    .value_or("");
        EXPECT_THAT(said, HasSubstr("wasFbLoaded"));
        EXPECT_EQ(said.find("token-of"), said.npos);
    });
    EXPECT_TRUE(FbUserRemover::isUserDeleteAppOrDeleteAccount(
        "An active access token is needed about the current user"));
    EXPECT_FALSE(FbUserRemover::isUserDeleteAppOrDeleteAccount(
        "user has not authorized application: validating access token"));
    EXPECT_FALSE(FbUserRemover::isUserDeleteAppOrDeleteAccount("validating access token"));
}

TEST(FriendsManagerTest, BadPicturesAndRecordsCostOnlyTheirOwnFriend) {
    play([](TestGame& game) {
        game.device.backend->interfere = [](const FakeBackend::Call& call) -> std::optional<Reply> {
            if (call.is("GET graph/v12.0/2001")) return Reply{200, "\x89PNG but no picture"};
            if (call.is("GET graph/v12.0/2002")) return Reply{200, encodePng(Bitmap(4000, 2))};
            if (call.is("GET graph/v12.0/2003")) return Reply{200, encodePng(Bitmap(2000, 1))};
            if (call.body.find("redirect")) return Reply{200, R"({"data": {"url": "assets/4x/bg.jpg"}})"};
            return {};
        };
        logIn(game);
        EXPECT_THAT(friendsHere(), ElementsAre("Amir27", "Otto58", "Rosa96"));
        EXPECT_EQ(app()->friendsManager->fbFriendsData[0].bitmap->width, 256);
        game.wait(16);
        EXPECT_FALSE(app()->friendsManager->profilePictureBitmap) << "an address names no file";

        app()->friendsManager->createFriendsDataByPlayers(
            parseJson(R"([7, null, {"fbId": []}, {"fbId": "stranger"},
            {"fbId": "2003", "maxDoneLevel": -5}, {"fbId": "2004", "maxDoneLevel": 2000000000},
            {"fbId": "2005", "maxDoneLevel": 99}, {"fbId": "2005", "maxDoneLevel": 30}])")
                ->list());
        EXPECT_THAT(friendsHere(), ElementsAre("Amir0", "Otto12300", "Rosa99"));
        EXPECT_THAT(appData()->friendsBehindYouIds, ElementsAre("2003"));
        game.show<LevelPack>();

        const auto nameOf = [](const char* json) {
            return FriendData::createFriendDataFromCloudObject(*parseJson(json)).name;
        };
        EXPECT_EQ(nameOf(R"({"nickname": "", "name": "Bob"})"), "");
        EXPECT_EQ(nameOf(R"({"name": "B\nob"})"), "Bob");
        EXPECT_EQ(FriendData::cleanName(std::string(9000, 'a')).size(), 40u);
    });
}

TEST(FriendsManagerTest, TheMapStopsWaitingWhenNoFriendsCome) {
    for (const bool isServerGone : {false, true})
        play([=](TestGame& game) {
            game.device.backend->isUnreachable = isServerGone;
            if (!isServerGone) game.device.social->accounts.resize(1);
            game.device.prompt->answers["Test network"] = "Anna";
            game.show<LevelPack>();
            app()->fbManager->connectFacebook();
            game.wait(0.1);
            EXPECT_THAT(game->tree(), HasSubstr("restart_icon_btn"));
            game.wait(3);
            EXPECT_THAT(game->tree(), Not(HasSubstr("restart_icon_btn")));
        });
}

TEST(LeaderBoardManagerTest, ScoresComeIntoTheOpenDialogAndAreAskedForOnce) {
    play([](TestGame& game) {
        showMapWithFriends(game, 12);
        const auto asked = [&] {
            return game.device.backend->requestsLike("GET classes/LevelDataShort").size();
        };
        const size_t before = asked();
        game.open<PreLevelDialog>(PreLevelData{5, PreLevelData::LEVEL_PACK});
        EXPECT_TRUE(game->sees("Mei") && game->sees("Rosa"));
        EXPECT_FALSE(game->sees("Theo")) << "he hasn't come so far";
        app()->leaderBoardManager->processCloud(4);
        game.wait(1);
        EXPECT_EQ(asked(), before + 1);
    });
}

TEST(LeaderBoardManagerTest, ScoresThatComeAfterALogoutAreDropped) {
    play([](TestGame& game) {
        showMapWithFriends(game, 12);
        app()->leaderBoardManager->processCloud(4);
        leave();
        game.wait(1);
        EXPECT_THAT(app()->playerProgressManager->getPreLoadedScoreDataByLevel(4), IsEmpty());
    });
}

TEST(LeaderBoardManagerTest, WhoIsAloneIsFirstAndIsAskedForANicknameOnce) {
    TestGame game;
    game.start();
    game.playThrough([] {
        appData()->stars = {3, 2};
        EXPECT_EQ(LeaderBoardManager::getPlayerOnlyData().at(0).starsCount, 5);
        EXPECT_FALSE(LeaderBoardManager::isChangeNameShowed());
        LeaderBoardManager::saveChangeNameDialogShowed();
    });
    game.wait(0.1);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.playThrough([] { EXPECT_TRUE(LeaderBoardManager::isChangeNameShowed()); });
}

}  // namespace

}  // namespace game
