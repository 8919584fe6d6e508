#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/progress/BestOfBoth.h"
#include "game/cloud/progress/OldPlayerProgressController.h"
#include "game/cloud/server/ParseDB.h"
#include "game/levels/booking/UnbookedWin.h"
#include "tests/game/cloud/CloudPlayer.h"

namespace game::cloud {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

TEST(BestOfBothTest, ScoreAndStarsEachComeFromTheBetterSide) {
    const struct {
        LevelsProgress server;
        int score, stars;
        LevelsProgress result;
        bool hasRaisedDevice, isServerBehind;
    } cases[] = {
        {{{900, 2, 0}}, 900, 2, {{900, 2, 0}}, false, false},
        {{{900, 2, 0}}, 1200, 2, {{1200, 2, 0}}, false, true},
        {{{1500, 2, 0}}, 1200, 2, {{1500, 2, 0}}, true, false},
        {{{900, 3, 0}}, 1200, 1, {{1200, 3, 0}}, true, true},
        {{{900, 3, 0}, {1000, 1, 0}}, 0, 0, {{1000, 3, 0}}, true, false},
        {{}, 700, 1, {{700, 1, 0}}, false, true},
        {{}, 0, 1, {}, false, false},
        {{{5, 1, -1}, {6, 2, 1}}, 0, 0, {{5, 1, -1}, {6, 2, 1}}, false, false},  // beside the device's lists
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(toJson(toValue(row.server)));
        std::vector scores{row.score}, stars{row.stars};
        const BestOfBoth best(row.server, scores, stars);
        EXPECT_EQ(toValue(best.levels), toValue(row.result));
        EXPECT_EQ(best.hasRaisedDevice, row.hasRaisedDevice);
        EXPECT_EQ(best.isServerBehind, row.isServerBehind);
        if (row.hasRaisedDevice) {
            EXPECT_EQ((StarScoreData{scores[0], stars[0], 0}), row.result[0]);
        }
    }
}

class BothScoresControllerTest : public testing::Test {
protected:
    BothScoresControllerTest() { startAndSync(game); }

    void addProgress(const std::string& playerId, const char* levels) {
        server->add("LevelDataShort", Value::record({{"playerId", Parse::pointer("Player", playerId)},
                                                     {"progress", *parseJson(levels)}}));
    }
    std::string progressOnServer() { return toJson(server->rows("LevelDataShort").at(0)["progress"]); }

    TestGame game;
    Ref<platform::FakeBackend> server = game.device.backend;
};

TEST_F(BothScoresControllerTest, TheMapHearsOfBetterStarsAndNothingIsWrittenBackForThem) {
    int signals = 0;
    game.play(
        [&] { app()->playerProgressManager->starsUpdatedEvent.addListener(always([&] { ++signals; })); });
    changeOnServer(game, R"({"maxDoneLevel": 4})");
    addProgress(saved(game).playerId(), R"([{"l": 0, "sc": 900, "st": 3}, {"l": 1, "sc": -5, "st": 99},
        {"l": "2", "sc": 1, "st": 1}, {"l": 1e18, "sc": 1, "st": 1}, {"l": 4, "sc": 1, "st": 1},
        {"l": 12300, "sc": 1, "st": 1}, {"l": -1, "sc": 1, "st": 1}, 7, null])");
    addProgress(saved(game).playerId(), R"([{"l": 3, "sc": 400, "st": 1}])");  // two devices began at once
    sync(game);
    sync(game);
    EXPECT_THAT(std::span(saved(game).stars).first(5), ElementsAre(3, 0, 0, 1, 0));
    EXPECT_EQ(saved(game).getTotalStarCount(), 4);
    EXPECT_EQ(saved(game).scores[1], 0);
    EXPECT_EQ(signals, 1);
    EXPECT_THAT(server->requestsLike("PUT classes/LevelDataShort"), IsEmpty());
}

TEST_F(BothScoresControllerTest, RecordsOfOlderVersionsAreCarriedOverOnce) {
    changeOnServer(game, R"({"maxDoneLevel": 2})");
    game.play([] {
        appData()->isOldLevelDataSynced = false;
        ParseDB::runBatchRequests(
            {OldPlayerProgressController::createBatchRequestForLevelData("", 1, 800, 2)});
    });
    sync(game);
    EXPECT_EQ(saved(game).stars[1], 2);
    EXPECT_EQ(progressOnServer(), R"([{"sc":800,"st":2,"l":1}])");
    server->requests.clear();
    sync(game);
    EXPECT_THAT(server->requestsLike("GET classes/LevelData"), SizeIs(1)) << "only today's record";

    const auto legacy = game.play([] { return make<OldPlayerProgressController>(); });
    game.play([&] { legacy->getProgressByLevelForPlayers(1, {appData()->playerId()}, {}); });
    game.wait(0.5);
    EXPECT_EQ(legacy->getPreLoadedScoreDataByLevel(1)->at(0)["score"], 800);
    for (const bool isForced : {false, true}) {
        game.play([&] { legacy->removeProgress(appData()->playerId(), isForced); });
        game.wait(0.5);
        EXPECT_EQ(server->rows("LevelData").empty(), isForced);
    }
}

TEST_F(BothScoresControllerTest, AReadThatFailsWritesOverNothingAndMakesNoSecondRecord) {
    win(game, 1, 3, 900);
    for (const char* body : {"{}", R"({"results": [5]})", "null"}) {
        answerInstead(game, "GET classes/LevelDataShort", {200, body});
        win(game, 2, 1, 100);
    }
    EXPECT_THAT(server->rows("LevelDataShort"), SizeIs(1));
    EXPECT_EQ(progressOnServer(), R"([{"sc":900,"st":3,"l":0}])");
}

TEST_F(BothScoresControllerTest, ProgressThatWasClearedDoesNotComeBack) {
    win(game, 1, 3, 900);
    win(game, 2, 3, 900);
    game.play([] { appData()->clearUserProgress(); });
    game.wait(1);
    win(game, 1, 1, 100);
    EXPECT_EQ(saved(game).getTotalStarCount(), 1);
    EXPECT_EQ(progressOnServer(), R"([{"sc":100,"st":1,"l":0}])");
}

TEST_F(BothScoresControllerTest, AWinThatWasCutShortReachesTheServer) {
    game.startLevel(1);
    game.wait(UNTIL_QUIET);
    game.play([] {
        UnbookedWin::getInstance()->note(2);
        appData()->scores[0] = 700;
        UnbookedWin::getInstance()->redeem();
    });
    game.wait(UNTIL_QUIET);
    EXPECT_EQ(playerOnServer(game)["maxDoneLevel"], 1);
    EXPECT_EQ(progressOnServer(), R"([{"sc":700,"st":2,"l":0}])");
}

TEST_F(BothScoresControllerTest, FriendsScoresStandBestFirstAndEachOnce) {
    win(game, 2, 1, 100);
    std::vector<std::string> friends;
    for (const char* levels :
         {R"([{"l": 1, "sc": 300}])", R"([{"l": 0, "sc": 999}])", R"([{"l": 1, "sc": 500}])"}) {
        friends.push_back(server->add("Player", Value::record({{"fbId", join("friend", friends.size())}})));
        addProgress(friends.back(), levels);
    }
    PlayerLevelsProgressManager* progress = game.play([] { return app()->playerProgressManager.get(); });
    for (int i = 0; i < 2; ++i) game.play([&] { progress->getScoresByLevelNumWithinFriends(1, friends); });
    game.wait(0.5);
    std::vector<std::string> seen;
    for (const Value& entry : progress->getPreLoadedScoreDataByLevel(1))
        seen.push_back(join(entry["playerId"]["fbId"].text(), ' ', entry["score"].text()));
    EXPECT_THAT(seen, ElementsAre("friend2 500", "friend0 300"));
    progress->removeFriendsProgress();
    EXPECT_THAT(progress->getPreLoadedScoreDataByLevel(1), testing::IsEmpty());
}

}  // namespace
}  // namespace game::cloud
