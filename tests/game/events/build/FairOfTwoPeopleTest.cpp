#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/AbsentPlayers.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/events/build/FairPlayer.h"

namespace game {
namespace {

TEST(FairOfTwoPeopleTest, DaysThatWereBoughtAfterALogoutAreThereForTheNext) {
    TestGame game;
    cloud::startAndSync(game);
    cloud::joinAccount(game, "anna");
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(8, 90);
    });
    cloud::sync(game);
    game.play([] { app()->fbManager->logOutWithinGame(); });
    game.wait(cloud::UNTIL_QUIET);
    game.play([] { PurchaseManager::tryToPurchaseProduct(BuildEventExtensionData::usual().productId); });
    game.wait(0.1);
    game.device.prompt->answer("Buy");
    game.wait(cloud::UNTIL_QUIET);
    cloud::joinAccount(game, "ben");
    cloud::sync(game);
    game.play([] {
        EXPECT_EQ(buildManager()->eventData().maxDoneLevel, 0);
        EXPECT_EQ(buildManager()->eventData().extensionTime, 3 * TimeUtils::DAY);
    });
}

/// The network takes its time: the other's record comes when somebody is back at the fair.
TEST(FairOfTwoPeopleTest, ALoginBringsEachHisOwnFairAndTakesNothingApart) {
    TestGame game;
    cloud::startAndSync(game);
    game.playThrough([&] { beginBuildEvent(game, "build"); });
    bool isFirst = true;
    const std::pair<const char*, int> visits[] = {{"anna", 8}, {"ben", 0}, {"anna", 8}};
    for (const auto& [account, levels] : visits) {
        game.playThrough([&] { game.show<BuildEventLocationScreen>(); });
        game.wait(1);
        cloud::joinAccount(game, account);
        game.playThrough([&, levels = levels] {
            if (std::exchange(isFirst, false)) mend(8, 90);
            game.wait(1);
            EXPECT_EQ(buildManager()->eventData().maxDoneLevel, levels);
            game.show<LevelPack>();
            game.wait(1);
        });
        game.play([] { app()->fbManager->logOutWithinGame(); });
        game.wait(cloud::UNTIL_QUIET);
    }
    cloud::sync(game);
    game.device.backend->requests.clear();
    cloud::sync(game);
    EXPECT_THAT(game.device.backend->requestsLike("PUT classes/Player"), testing::IsEmpty())
        << "the record knows it all";
}

/// Somebody new has played here meanwhile, and nobody can come back to him.
TEST(FairOfTwoPeopleTest, WhoComesBackToAGuestsFairHasHisOwnProgress) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(8, 90);
        theBuildExtension()->arrivingDays = 2;
        buildPurse()->earn(5);
        AbsentPlayers::getInstance()->exchange("anna", false, "a guest");
        EXPECT_EQ(buildManager()->eventData().maxDoneLevel, 0);
        EXPECT_EQ(theBuildExtension()->arrivingDays, 0);
        EXPECT_EQ(buildPurse()->arriving(), 0);
        mend(2);
        AbsentPlayers::getInstance()->exchange("a guest", true, "anna");
        EXPECT_EQ(buildManager()->eventData().maxDoneLevel, 8);
        EXPECT_EQ(buildManager()->upgrades().count(), 8);
    });
}

/// He has bought them on another device.
TEST(FairOfTwoPeopleTest, MoreDaysOpenTheFairAgainAfterItsFarewell) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(2);
        game.device.time->setNow((buildManager()->window().end() + 1h).milliseconds);
        buildManager()->setFarewellShowed();
        BuildEventSavedData elsewhere = buildManager()->inPlay()->saved;
        BuildEventExtensionData::usual().extend(elsewhere, serverTime());
        EXPECT_FALSE(buildManager()->canShowBuildEventIcon());
        EXPECT_TRUE(buildManager()->inPlay()->join(elsewhere, serverTime()));
        EXPECT_TRUE(buildManager()->canShowBuildEventIcon());
    });
}

}  // namespace
}  // namespace game
