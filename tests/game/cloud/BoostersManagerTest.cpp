/*
 * Checks how boosters and sessions are reconciled between the player's data and the server's
 * record. The fixture plays the server: it answers the update of one player with a reply that
 * tests can change, and keeps the body of each push. A test changes the local data, lets sync
 * merge a record and send the resulting update, and then compares the boosters with what the
 * pushes said.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/player/PlayerMerge.h"
#include "game/cloud/server/ParseDB.h"
#include "game/wallet/TimeBoostersSavableData.h"
#include "tests/game/analytics/Told.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;

// Settings and server are in place before the game starts, because it reads its address then. The
// player's id comes after the start and completes the one address that is answered. Other requests
// get an empty optional instead of a reply.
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
    /// What each push since the last time says of the bombs: a count, or how many more or fewer.
    std::vector<std::string> takePushedBombs() {
        // Gives the push time to arrive, then takes the list and leaves it empty, so each call
        // tells only of what is new. A record with an amount is a change, such as "+3" or "-4",
        // and a plain value is a whole count, such as "2".
        game.wait(0.1);
        std::vector<std::string> bombs;
        for (const Value& push : std::exchange(pushes, {})) {
            const Value& told = push["boosters.bomb"];
            const int more = told["amount"].integer();
            bombs.push_back(told.isRecord() ? join(more > 0 ? "+" : "", more) : told.text());
        }
        return bombs;
    }

    /// The server's record of the player comes, and is answered.
    void sync(const std::string& player) {
        game.play([&] {
            Value update = PlayerMerge::merge(*parseJson(player));
            app()->parseDB->updatePlayer(update);
        });
    }
    static std::string withBoosters(int bomb, std::string_view rest = "") {
        // The rest goes in after the boosters and before the closing brace, so it has to begin
        // with a comma unless it is empty.
        return join(R"({"boosters": {"bomb": )", bomb,
                    R"(, "cross": 0, "color": 0, "mitten": 1, "bonus_moves": 4, "bonus_vertical": 0,
                         "bonus_horizontal": 0})",
                    rest, "}");
    }
    /// Bombs, cross bombs, colour bombs, mittens, and those for the start: moves, vertical, horizontal.
    std::vector<int> boosters() {
        return game.play([] {
            const AppData& data = *appData();
            const TimeBoostersSavableData& forStart = *data.timeBoostersData;
            return std::vector{data.bomb1Count(),       data.bomb2Count(),   data.bomb3Count(),
                               data.mittenCount(),      forStart.movesCount, forStart.verticalCount,
                               forStart.horizontalCount};
        });
    }

    // The server's lambda uses both this and the pushes. They are declared before the game so that
    // they are destroyed after it.
    platform::Reply reply{200, "{}"};
    std::vector<Value> pushes;
    TestGame game;
};

TEST_F(BoostersManagerTest, ANewInstallTakesWhatTheServerHasAndAddsWhatItWonSince) {
    change([](AppData& data) { data.setBomb1Count(data.bomb1Count() + 3); });
    sync(withBoosters(5));
    // The player starts with 2 bombs and wins 3. The server's 5 replace the 2, the 3 come on top,
    // which makes 8, and only "+3" is pushed.
    EXPECT_THAT(boosters(), ElementsAre(8, 0, 0, 1, 4, 0, 0));
    EXPECT_THAT(takePushedBombs(), ElementsAre("+3"));
    change([](AppData& data) { data.setBomb1Count(1); });
    sync(withBoosters(5));
    EXPECT_THAT(boosters(), ElementsAre(1, 0, 0, 1, 4, 0, 0));
    // From the second sync on the local count stands. The record still says 5 and the player has
    // 1, hence a change of 1 - 5 = -4.
    EXPECT_THAT(takePushedBombs(), ElementsAre("-4"));
}

TEST_F(BoostersManagerTest, AFailedPushCostsNothingAndIsMadeAgain) {
    reply = {500, ""};
    sync("{}");
    // The record names no boosters, so there is nothing to count a change from and the whole count
    // is sent.
    EXPECT_THAT(takePushedBombs(), ElementsAre("2"));
    change([](AppData& data) { data.setBomb1Count(9); });
    sync("{}");
    EXPECT_THAT(takePushedBombs(), ElementsAre("9"));
    EXPECT_THAT(boosters(), ElementsAre(9, 2, 2, 2, 3, 3, 3));
}

TEST_F(BoostersManagerTest, APushTellsOfSessionsUntilTheServerHasHeardOfThem) {
    change([](AppData& data) { data.offlineSessionsCount = 3; });
    // The first push fails, so its 3 sessions are told again in the second. That one succeeds, and
    // the third has 0 left to tell.
    for (const int status : {500, 200, 200}) {
        reply = {status, R"({"IAPs": 4})"};
        sync("{}");
        game.wait(0.1);
    }
    std::vector<int> sessions;
    for (const Value& push : pushes) sessions.push_back(push["sessionsCount"]["amount"].integer());
    EXPECT_THAT(sessions, ElementsAre(3, 3, 0));
    EXPECT_NEAR(pushes.back()["totalSessionLength"]["amount"].real(), 100, 20);
    // The counter is taken from the server's reply to the push.
    change([](AppData& data) { EXPECT_EQ(data.iapsCounter, 4); });
}

TEST_F(BoostersManagerTest, PushesThatOverlapTellOfEachSessionOnce) {
    change([](AppData& data) { data.offlineSessionsCount = 3; });
    sync("{}");
    // Sent without a wait, so the first push has no answer yet. Its 3 sessions must already count
    // as told, or the server would add them up to 6.
    sync("{}");
    game.wait(0.1);
    ASSERT_EQ(pushes.size(), 2);
    EXPECT_EQ(pushes[0]["sessionsCount"]["amount"].integer(), 3);
    EXPECT_EQ(pushes[1]["sessionsCount"]["amount"].integer(), 0);
    EXPECT_LT(pushes[1]["totalSessionLength"]["amount"].real(), 100) << "only what was played in between";
}

TEST_F(BoostersManagerTest, AServerWithoutACopyTakesNothingAway) {
    // No field, a null and an empty record all mean that the server knows of no boosters, and the
    // starting counts must survive each.
    for (const char* player : {"{}", R"({"boosters": null})", R"({"boosters": {}})"}) {
        sync(player);
        EXPECT_THAT(boosters(), ElementsAre(2, 2, 2, 2, 3, 3, 3)) << player;
    }
}

TEST_F(BoostersManagerTest, GiftsComeOnTopOfWhatTheServerHas) {
    sync(withBoosters(5, R"(, "extraB1": -7, "extraB2": 3)"));
    // The gifts are added to the server's counts and the sum stops at zero: 5 - 7 gives 0 bombs,
    // and 0 + 3 gives 3 cross bombs.
    EXPECT_THAT(boosters(), ElementsAre(0, 3, 0, 1, 4, 0, 0));
    game.wait(0.1);
    // Set back to 0 on the server, so the same gift is not added again at the next sync. This is
    // read before takePushedBombs, which empties the list.
    EXPECT_EQ(pushes.back()["extraB1"], 0);
    EXPECT_EQ(pushes.back()["extraB2"], 0);
    EXPECT_EQ(excerpt(told(game, "analytics", "booster_earned"), {"item_id", "item_amount", "source"}),
              R"({"item_id":"cross_bomb","item_amount":3,"source":"free_gift"})");
    // From the server's 5 down to 0, not the -7 of the gift.
    EXPECT_THAT(takePushedBombs(), ElementsAre("-5"));
    game.wait(1);
    EXPECT_THAT(game.dialogs(), ElementsAre("BatchDialog"));
}

}  // namespace
}  // namespace game
