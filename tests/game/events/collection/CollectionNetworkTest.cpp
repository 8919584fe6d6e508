/*
 * Plays the album against a test server that fails, and on two devices at once, and checks that
 * copies and crowns come out exact on each side. Treasures are granted in one step and told to the
 * server by later requests, which may be lost, late or repeated. As album() and app() don't say
 * whose they are, they are called inside play or playThrough of the game that is meant.
 */
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/events/collection/CollectionPlayer.h"

namespace game {
namespace {

/// Questions and answers get lost, and the program is ended in between.
TEST(CollectionNetworkTest, OnABadNetworkTheServerCountsEachCopyOnce) {
    for (int seed = 1; seed <= 4; ++seed) {
        SCOPED_TRACE(seed);
        TestGame game;
        game.seed = seed;
        game.start();
        game.settle();
        game.playThrough([&] {
            haveAlbum(game);
            knowAlbum();
        });
        int given = 0;
        for (int turn = 0; turn < 12; ++turn) {
            const int weather = game.play([] { return MathUtils::getRandomInt(0, 5); });
            // Ends the trouble of the turn before, so each turn has at most one kind.
            cloud::mendServer(game);
            if (weather == 0) game.device.backend->isUnreachable = true;
            if (weather == 1) game.device.backend->isSilent = true;
            // The hardest case for counting: the request arrives and only its answer is lost, so
            // the device has to ask again and the server must not add the same copies twice.
            if (weather == 2) cloud::loseAnswersTo(game, "POST functions/saveCollectedItems");
            if (weather == 3) game.device.backend->delayMilliseconds = 3000;
            game.play([] { grant({{"collection_item", 3}}, {}); });
            given += 3;
            game.wait(0.4);
            // Ended 0.4 seconds after the grant, when the treasures may be neither confirmed nor
            // forgotten.
            if (weather == 4) {
                game.killAndLaunch();
                game.waitForFirstScreen();
            }
            if (weather < 2) cloud::waitOutTimeouts(game);
            game.play([] { app()->eventsManager->refreshData(); });
            game.wait(0.3);
        }
        cloud::mendServer(game);
        cloud::waitOutTimeouts(game);
        // On a mended network, several rounds give everything still waiting the time to arrive.
        for (int time = 0; time < 3; ++time) {
            cloud::sync(game);
            game.play([] { app()->eventsManager->refreshData(); });
            game.wait(2);
        }
        // Twelve turns of three make 36. Fewer would be lost copies, more would be copies counted
        // twice.
        EXPECT_EQ(game.play([] { return album().copies(); }), given);
        EXPECT_EQ(copiesOnServer(game), given);
        game.takeErrors();
    }
}

TEST(CollectionNetworkTest, TwoDevicesFillOneAlbum) {
    using namespace cloud;
    TestGame phone;
    startAndSync(phone);
    phone.playThrough([&] {
        haveAlbum(phone);
        knowAlbum();
    });
    // Shares the phone's backend, so both devices talk to one server.
    TestGame tablet{phone.device.backend};
    joinOnSecondDevice(phone, tablet, "anna");
    tablet.playThrough([&] { haveAlbum(tablet); });
    EXPECT_TRUE(tablet.play([] { return album().record.welcomeShown; })) << "one welcome for both";
    for (int turn = 0; turn < 3; ++turn)
        for (TestGame* game : {&phone, &tablet}) {
            game->play([] { grant({{"collection_item", 4}}, {}); });
            game->wait(2);
        }
    for (int time = 0; time < 2; ++time)
        for (TestGame* game : {&phone, &tablet}) {
            game->play([] { app()->eventsManager->refreshData(); });
            game->wait(3);
        }
    // Two devices, three turns and four treasures each: 2 * 3 * 4 = 24 on both.
    for (TestGame* game : {&phone, &tablet}) EXPECT_EQ(game->play([] { return album().copies(); }), 24);

    const auto crowns = [](TestGame& game) { return game.play([] { return album().crowns(); }); };
    const auto meet = [&] {
        // The phone goes twice, as it can learn what the tablet has sent only after the tablet's
        // turn.
        for (TestGame* game : {&phone, &tablet, &phone}) sync(*game);
    };
    meet();
    const int before = crowns(phone);
    EXPECT_EQ(crowns(tablet), before);
    // Both add 50 before they meet again. The sums have to be merged to 100 more; if the later one
    // simply replaced the other, only 50 would remain.
    for (TestGame* game : {&phone, &tablet})
        game->play([] {
            album().addCrowns(50);
            collection()->save();
        });
    meet();
    EXPECT_EQ(crowns(phone), before + 100);
    EXPECT_TRUE(tablet.play([] { return CollectionPrizes::buyChest(2); }));
    meet();
    EXPECT_EQ(crowns(phone), crowns(tablet)) << "a chest is paid for on both";
    EXPECT_LT(crowns(phone), before + 100);
}

/// A present that comes meanwhile would hold candies in place of items.
TEST(CollectionNetworkTest, ANewPhoneHasItsPagesAsSoonAsItKnowsThePlayer) {
    TestGame game;
    cloud::startAndSync(game);
    game.playThrough([&] {
        haveAlbum(game);
        knowAlbum();
        grant({{"collection_item", 4}}, {});
    });
    cloud::sync(game);
    // The new phone can't learn at first who is playing, so the four copies have to appear after
    // the server is mended, without another launch.
    cloud::answerInstead(game, "POST functions/isDeviceIFAinDB", {.problem = "Timeout was reached"});
    game.reinstallAndLaunch();
    game.waitForFirstScreen();
    game.wait(10);
    cloud::mendServer(game);
    game.wait(10);
    EXPECT_EQ(game.play([] { return album().copies(); }), 4);
}

}  // namespace
}  // namespace game
