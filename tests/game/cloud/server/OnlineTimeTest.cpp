#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/game/cloud/server/ServerTest.h"

namespace game {
namespace {

class OnlineTimeTest : public ServerTest {
protected:
    double secondsAhead() {
        return game.play([&] {
            return std::round((app()->onlineTimeManager->getTimeNow() - game.device.time->now()) / 1000);
        });
    }
};

TEST_F(OnlineTimeTest, IsTheServersFromItsAnswerUntilTheNextDeparture) {
    server->clockAheadMilliseconds = 90'000;
    game.goAway(1);
    EXPECT_EQ(secondsAhead(), 0);
    game.wait(0.5);
    EXPECT_EQ(secondsAhead(), 90);

    ask([] { app()->onlineTimeManager->cheatsAddMinute(1); });
    EXPECT_EQ(secondsAhead(), 150);
    game.play([] { appData()->isServerTimeEnabled = false; });
    EXPECT_EQ(secondsAhead(), 0);
    game.play([] { appData()->isServerTimeEnabled = true; });

    game.goAway(1);
    ask([&] { game.device.app->enterBackground(); });
    EXPECT_EQ(secondsAhead(), 0) << "an answer in the background doesn't count";
}

/// The network may do so after the battery was empty.
TEST_F(OnlineTimeTest, GoesOnWhenTheDevicesClockIsSetWhileHePlays) {
    const auto lastKnown = [&] {
        return game.play([] { return app()->onlineTimeManager->getLastKnownTime(); });
    };
    const auto setClock = [&](int days) {
        game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(days));
        server->clockAheadMilliseconds -= TimeUtils::daystoMs(days);
        game.wait(10);
    };
    game.goAway(1);
    game.wait(0.5);
    const double before = lastKnown();
    setClock(400);
    server->isUnreachable = true;
    setClock(-30);
    setClock(200);  // while the last question is still open
    EXPECT_NEAR(lastKnown() - before, 30'000, 100);
    game.goAway(60);
    EXPECT_NEAR(lastKnown() - before, 90'000, 100) << "the last answer counts until the next one";
}

TEST_F(OnlineTimeTest, AsksEveryThreeSecondsHoweverOftenThePlayerHasReturned) {
    answerWith("POST functions/timestamp", {200, R"({"result": 0})"});
    for (int i = 0; i < 10; ++i) game.goAway(0);
    game.wait(1);
    int count = 0;
    server->interfere = [&](const Call& call) {
        count += call.is("POST functions/timestamp");
        return platform::Reply{500};
    };
    game.wait(10);
    EXPECT_EQ(count, 3);
    server->interfere = {};
    game.wait(4);
    EXPECT_TRUE(game.play([] { return app()->onlineTimeManager->isOnlineTimeReceived(); }));
}

}  // namespace
}  // namespace game
