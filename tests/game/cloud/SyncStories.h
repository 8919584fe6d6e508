#pragma once
#include "game/cloud/friends/FaceBookDataDriven.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/game/cloud/CloudPlayer.h"

/// A player's life with the server. The same stories are told against the stand-in and, in tests/backend,
/// against the real one.
namespace game::cloud {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class SyncStories {
public:
    /// `connect` readies a device for the server, before its start.
    explicit SyncStories(std::function<void(TestGame&)> connect = [](TestGame&) {})
        : _connect(std::move(connect)) {
        _connect(phone);
        startAndSync(phone);
    }

    void firstSession();
    void reinstall();
    void twoDevices();
    void deletion();

private:
    /// Each story has an account of its own, for the real server is the same for all.
    static void logIn(TestGame& game) {
        game.device.social->accounts = {
            {testing::UnitTest::GetInstance()->current_test_info()->name(), "Anna"}};
        game.settle();
        game.play([] { app()->fbManager->connectFacebook(); });
        game.wait(0.5);
        game.device.prompt->answer("Anna");
        game.wait(2 * UNTIL_QUIET);
    }

    static std::vector<int> firstOf(const std::vector<int>& levels) {
        return {levels.begin(), levels.begin() + 3};
    }

    std::function<void(TestGame&)> _connect;
    TestGame phone;
};

inline void SyncStories::firstSession() {
    win(phone, 1, 3, 4200);
    earn(phone, 18);
    phone.play([] { DiamondsProcessor::getInstance()->spend(9, always([] {}), always([] { FAIL(); })); });
    phone.wait(UNTIL_QUIET);

    const std::string id = saved(phone).playerId();
    const Value player = rowsOf(phone, "Player", id).at(0);
    EXPECT_EQ(player["newDiamonds"], 39);
    EXPECT_EQ(player["maxDoneLevel"], 1);
    EXPECT_EQ(player["daysActive"], 1);
    EXPECT_EQ(player["nickname"], saved(phone).userName());
    EXPECT_EQ(player["segments"]["countryCode"], player["countryCode"]);
    EXPECT_EQ(player["boosters"]["bomb"], 2);
    EXPECT_EQ(rowsOf(phone, "Device", id).at(0)["objectId"], saved(phone).deviceId);
    EXPECT_EQ(rowsOf(phone, "LevelDataShort", id).at(0)["progress"],
              *parseJson(R"([{"l":0,"sc":4200,"st":3}])"));
}

inline void SyncStories::reinstall() {
    earn(phone, 100);
    phone.play([] {
        appData()->setUserName("Robin");
        appData()->wasUserNameSavedOnline = false;
        appData()->setBomb1Count(7);
        appData()->setCollectibleCount(44);
        appData()->wasAnyPurchase = true;
    });
    win(phone, 1, 3, 4200);
    win(phone, 2, 1, 900);
    const std::string id = saved(phone).playerId(), device = saved(phone).deviceId;

    phone.reinstallAndLaunch();
    waitUntilSynced(phone);
    const AppData& data = saved(phone);
    EXPECT_EQ(data.playerId(), id);
    EXPECT_EQ(data.deviceId, device);
    EXPECT_EQ(data.maxDoneLevel(), 2);
    EXPECT_THAT(firstOf(data.stars), ElementsAre(3, 1, 0));
    EXPECT_THAT(firstOf(data.scores), ElementsAre(4200, 900, 0));
    EXPECT_EQ(data.diamondCount, 130);
    EXPECT_EQ(data.bomb1Count(), 7);
    EXPECT_EQ(data.collectibleCount(), 44);
    EXPECT_EQ(data.userName(), "Robin");
    EXPECT_TRUE(data.wasAnyPurchase);
    EXPECT_EQ(rowsOf(phone, "Player", id).at(0)["segments"]["paid"], 0);
}

inline void SyncStories::twoDevices() {
    win(phone, 1, 3, 1000);
    win(phone, 2, 1, 5000);
    logIn(phone);

    TestGame tablet{phone.device.backend};
    _connect(tablet);
    startAndSync(tablet);
    win(tablet, 1, 2, 3000);
    win(tablet, 2, 2, 2000);
    win(tablet, 3, 1, 700);
    const std::string leftBehind = saved(tablet).playerId();
    logIn(tablet);
    earn(tablet, 5);
    tablet.wait(UNTIL_QUIET);
    const int diamonds = saved(phone).diamondCount + 5;
    sync(phone);

    const std::string id = saved(phone).playerId();
    for (TestGame* device : {&phone, &tablet}) {
        const AppData& data = saved(*device);
        EXPECT_EQ(data.playerId(), id);
        EXPECT_EQ(data.maxDoneLevel(), 3);
        EXPECT_THAT(firstOf(data.stars), ElementsAre(3, 2, 1));
        EXPECT_THAT(firstOf(data.scores), ElementsAre(3000, 5000, 700));
        EXPECT_EQ(data.diamondCount, diamonds);
    }
    EXPECT_THAT(rowsOf(phone, "Device", id), SizeIs(2));
    EXPECT_THAT(rowsOf(phone, "Player", leftBehind), IsEmpty());
    EXPECT_THAT(rowsOf(phone, "LevelDataShort", leftBehind), IsEmpty());

    // They part again. The levels go along, and the purse stays with the account.
    tablet.play([] { app()->fbManager->logOutWithinGame(); });
    tablet.wait(UNTIL_QUIET);
    sync(tablet);
    const std::string copy = saved(tablet).playerId();
    EXPECT_NE(copy, id);
    EXPECT_EQ(saved(tablet).diamondCount, AppData::START_DIAMOND_COUNT);
    EXPECT_EQ(rowsOf(phone, "Player", id).at(0)["newDiamonds"], diamonds);
    EXPECT_THAT(rowsOf(phone, "Device", copy), SizeIs(1));
    EXPECT_THAT(rowsOf(phone, "LevelDataShort", copy).at(0)["progress"].list(), SizeIs(3));
    EXPECT_EQ(rowsOf(phone, "Player", id).at(0)["fbActive"], true);
}

inline void SyncStories::deletion() {
    const auto hasToken = [this] {
        return phone.play([] { return global<platform::Stores>()->secret("fbLocalToken").has_value(); });
    };
    win(phone, 1, 3, 4200);
    logIn(phone);
    ASSERT_TRUE(hasToken());
    const std::string id = saved(phone).playerId();
    phone.play([] { AccountDeletionManager::getInstance()->sendDeletionRequest(); });
    phone.wait(UNTIL_QUIET);

    phone.device.time->setNow(phone.device.time->now() + TimeUtils::daystoMs(16));
    phone.killAndLaunch();
    waitUntilSynced(phone);
    ASSERT_TRUE(phone.device.prompt->question());
    EXPECT_EQ(phone.device.prompt->question()->title, "Account deleted");
    sync(phone);

    for (const char* className : {"Player", "Device", "LevelDataShort"})
        EXPECT_THAT(rowsOf(phone, className, id), IsEmpty()) << className;
    const Value unique = phone.device.device->facts().uniqueId.value();
    EXPECT_THAT(rowsWith(phone, "Device", {"uniqueId", unique}), IsEmpty()) << "nor a new one";
    EXPECT_EQ(rowsOf(phone, "AccountDeletion", id).at(0)["deletedAccount"], true);
    EXPECT_FALSE(hasToken());
    EXPECT_FALSE(phone.play([&] { return phone.device.social->isLoggedIn(); }));
    EXPECT_EQ(saved(phone).playerId(), "");
    EXPECT_EQ(saved(phone).getTotalStarCount(), 0);
    EXPECT_EQ(saved(phone).diamondCount, 30);
}

}  // namespace game::cloud
