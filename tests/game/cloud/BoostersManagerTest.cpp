#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/BoostersDataVO.h"
#include "game/cloud/BoostersManager.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/game/analytics/Told.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BoostersManagerTest : public testing::Test {
protected:
    BoostersManagerTest() {
        game.device.files->put(platform::Root::INSTALL, "settings.json",
                               R"({"backendUrl": "https://x/parse/"})");
        game.device.http->server =
            [this](const platform::Request& request) -> std::optional<platform::Reply> {
            if (request.method != "PUT" || request.url != "https://x/parse/classes/Player/p1") return {};
            pushes.push_back(*parseJson(request.body));
            return reply;
        };
        game.start();
        change([](AppData& data) { data.setPlayerId("p1"); });
    }

    void change(const std::function<void(AppData&)>& work) {
        game.play([&] { work(*appData()); });
    }
    /// The bombs of each push since the last time.
    std::vector<int> takePushedBombs() {
        game.wait(0.1);
        std::vector<int> bombs;
        for (const Value& push : std::exchange(pushes, {}))
            bombs.push_back(push["boosters"]["bomb"].integer());
        return bombs;
    }

    /// The server's record of the player comes; gives what is to be written back to it.
    std::string sync(const char* player) {
        Value update = Value::record();
        game.play([&] { app()->boostersManager->syncItems(*parseJson(player), update); });
        return toJson(update);
    }
    /// Bombs, cross bombs, colour bombs, mittens, and those for the start: moves, vertical, horizontal.
    std::vector<int> boosters() {
        BoostersDataVO now;
        game.play([&] { now = BoostersDataVO::getCurrentBoostersState(); });
        return {now.bomb,        now.cross,          now.color,           now.mitten,
                now.bonus_moves, now.bonus_vertical, now.bonus_horizontal};
    }

    platform::Reply reply{200, "{}"};
    std::vector<Value> pushes;
    TestGame game;
};

TEST_F(BoostersManagerTest, ANewInstallTakesWhatTheServerHasAndThenNeverAgain) {
    sync(R"({"boosters": {"bomb": 5, "mitten": 1, "bonus_moves": 4}})");
    EXPECT_THAT(boosters(), ElementsAre(5, 0, 0, 1, 4, 0, 0));
    sync(R"({"boosters": {"bomb": 5, "mitten": 1, "bonus_moves": 4}})");
    EXPECT_THAT(takePushedBombs(), IsEmpty()) << "the server has the same";
    change([](AppData& data) { data.setBomb1Count(9); });
    sync(R"({"boosters": {"bomb": 5, "mitten": 1, "bonus_moves": 4}})");
    EXPECT_THAT(boosters(), ElementsAre(9, 0, 0, 1, 4, 0, 0));
    EXPECT_THAT(takePushedBombs(), ElementsAre(9));
}

TEST_F(BoostersManagerTest, AFailedPushCostsNothingAndIsMadeAgain) {
    reply = {500, ""};
    sync("{}");
    EXPECT_THAT(takePushedBombs(), ElementsAre(2));
    change([](AppData& data) { data.setBomb1Count(9); });
    game.wait(0.1);
    // The second is what the server has when only its answer was lost.
    for (const char* player : {R"({"boosters": null})", R"({"boosters": {"bomb": 2}})"}) {
        sync(player);
        EXPECT_THAT(takePushedBombs(), ElementsAre(9)) << player;
        EXPECT_THAT(boosters(), ElementsAre(9, 2, 2, 2, 3, 3, 3)) << player;
    }
}

TEST_F(BoostersManagerTest, APlayerWhomTheServerDoesNotKnowYetIsStillANewInstall) {
    change([](AppData& data) { data.setPlayerId(""); });
    sync("{}");
    EXPECT_THAT(takePushedBombs(), IsEmpty());
    sync(R"({"boosters": {"bomb": 5}})");
    EXPECT_THAT(boosters(), ElementsAre(5, 0, 0, 0, 0, 0, 0));
}

TEST_F(BoostersManagerTest, APushTellsOfSessionsUntilTheServerHasHeardOfThem) {
    change([](AppData& data) { data.offlineSessionsCount = 3; });
    for (const int status : {500, 200, 200}) {
        reply = {status, R"({"IAPs": 4})"};
        sync("{}");
        game.wait(0.1);
    }
    std::vector<int> sessions;
    for (const Value& push : pushes) sessions.push_back(push["sessionsCount"]["amount"].integer());
    EXPECT_THAT(sessions, ElementsAre(3, 3, 0));
    EXPECT_NEAR(pushes.back()["totalSessionLength"]["amount"].real(), 100, 20);
    change([](AppData& data) { EXPECT_EQ(data.iapsCounter, 4); });
}

TEST_F(BoostersManagerTest, PushesThatOverlapTellOfEachSessionOnce) {
    change([](AppData& data) { data.offlineSessionsCount = 3; });
    sync("{}");
    sync("{}");
    game.wait(0.1);
    ASSERT_EQ(pushes.size(), 2);
    EXPECT_EQ(pushes[0]["sessionsCount"]["amount"].integer(), 3);
    EXPECT_EQ(pushes[1]["sessionsCount"]["amount"].integer(), 0);
    EXPECT_LT(pushes[1]["totalSessionLength"]["amount"].real(), 100) << "only what was played in between";
}

TEST_F(BoostersManagerTest, AServerWithoutACopyTakesNothingAway) {
    for (const char* player :
         {"{}", R"({"boosters": null})", R"({"boosters": {}})", R"({"boosters": {"bomb": 0}})"}) {
        sync(player);
        EXPECT_THAT(boosters(), ElementsAre(2, 2, 2, 2, 3, 3, 3)) << player;
    }
}

TEST_F(BoostersManagerTest, GiftsComeOnTopOfWhatTheServerHas) {
    EXPECT_EQ(sync(R"({"boosters": {"bomb": 5}, "extraB1": -7, "extraB2": 3})"),
              R"({"extraB1":0,"extraB2":0,"extraB3":0,"extraB4":0})");
    EXPECT_THAT(boosters(), ElementsAre(0, 3, 0, 0, 0, 0, 0));
    EXPECT_EQ(excerpt(told(game, "analytics", "booster_earned"), {"item_id", "item_amount", "source"}),
              R"({"item_id":"cross_bomb","item_amount":3,"source":"free_gift"})");
    EXPECT_THAT(takePushedBombs(), ElementsAre(0));
    game.wait(1);
    game.play([] {
        EXPECT_THAT(app()->screenManager->currentScreen->getDialogClassesNames(), ElementsAre("BatchDialog"));
    });
}

}  // namespace
}  // namespace game
