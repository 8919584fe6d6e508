#include "game/cloud/CloudManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "tests/game/cloud/server/ServerTest.h"

namespace game {
namespace {

using testing::ElementsAre;

class ParseDBTest : public ServerTest {
protected:
    static ParseDB& db() { return *app()->parseDB; }

    /// Writes down what it is told, as often as it is told.
    auto noting() {
        return always([this](const auto& found) {
            heard += found.isFound() ? "found" : found.isNone() ? "none" : "failed";
        });
    }
    std::string answerTo(const std::function<void()>& question) {
        ask(question);
        return std::exchange(heard, "");
    }

    std::string heard;
};

TEST_F(ParseDBTest, OnlyAnEmptyListMeansThatThereIsNobody) {
    const std::pair<const char*, const char*> cases[] = {{R"([{"objectId": "ann"}])", "found"},
                                                         {"[]", "none"},
                                                         {"null", "failed"},
                                                         {"{}", "failed"},
                                                         {R"("")", "failed"},
                                                         {"[{}]", "failed"},
                                                         {"[7]", "failed"},
                                                         {R"([{"objectId": 7}])", "failed"}};
    for (const auto& [list, answer] : cases) {
        answerWith("", {200, join(R"({"results": )", list, R"(, "result": )", list, "}")});
        EXPECT_EQ(answerTo([&] { db().findPlayer("ann", noting()); }), answer) << list;
        EXPECT_EQ(answerTo([&] { db().isDeviceIFAinDB(noting()); }), answer) << list;
        EXPECT_EQ(answerTo([&] { db().getDeviceCountLinkedToFb("1", noting()); }), answer) << list;
        EXPECT_EQ(answerTo([&] { db().getAllFriendships(noting()); }), answer) << list;
    }
    answerWith("", {200, R"({"results": [{"objectId": "somebody else"}]})"});
    EXPECT_EQ(answerTo([&] { db().findPlayer("ann", noting()); }), "failed");
    answerWith("", {404, R"({"code": 101, "error": "Object not found."})"});
    EXPECT_EQ(answerTo([&] { db().findPlayer("ann", noting()); }), "failed");
}

TEST_F(ParseDBTest, NobodyIsSearchedForWithoutAnId) {
    game.device.device->change().uniqueId.reset();
    EXPECT_EQ(answerTo([&] { db().isDeviceIFAinDB(noting()); }), "none");
    EXPECT_EQ(answerTo([&] { db().getDeviceCountLinkedToFb("", noting()); }), "none");
    ask([] {
        ParseDB::removeDevice("");
        ParseDB::removePlayer(appData()->playerId());
    });
    EXPECT_TRUE(server->requests.empty());
}

TEST_F(ParseDBTest, ADeviceThatIsFoundInTheBackgroundWaitsForTheReturn) {
    game.play([&] { game.device.app->enterBackground(); });
    EXPECT_EQ(answerTo([&] { db().isDeviceIFAinDB(noting()); }), "");
    EXPECT_EQ(answerTo([&] { game.device.app->enterForeground(); }), "found");
}

TEST_F(ParseDBTest, UpdatesLeaveOneByOneAndTellOfEachSessionOnce) {
    const int before = player()["sessionsCount"].integer();
    server->delayMilliseconds = 2000;
    ask([] {
        appData()->offlineSessionsCount = 2;
        for (const int step : {1, 2, 3}) db().updatePlayer(Value::record({{"initStep", step}}));
        ++appData()->offlineSessionsCount;
    });
    EXPECT_EQ(server->requests.size(), 1);
    game.wait(7);
    EXPECT_EQ(player()["initStep"], 3);
    EXPECT_EQ(player()["sessionsCount"], before + 3);
    EXPECT_EQ(game.play([] { return appData()->offlineSessionsCount; }), 0);
}

TEST_F(ParseDBTest, UpdatesForAPlayerWhoHasGoneTouchNothing) {
    std::vector<bool> results;
    ask([&] {
        for (int i = 0; i < 2; ++i)
            db().updatePlayer(Value::record({{"IAPs", Parse::increment(5)}}),
                              always([&](bool isUpdated) { results.push_back(isUpdated); }));
        appData()->setPlayerIdCheat("another");
    });
    EXPECT_THAT(results, ElementsAre(true, false));
    EXPECT_EQ(game.play([] { return appData()->iapsCounter; }), 0);
}

TEST_F(ParseDBTest, BatchesHoldFifty) {
    for (const int count : {0, 50, 51, 120}) {
        int answers = 0;
        ask([&] {
            ParseDB::saveFriendships(std::vector<std::string>(count, "id"), always([&] { ++answers; }));
        });
        EXPECT_EQ(answers, 1);
    }
    std::vector<size_t> sizes;
    for (const Call& batch : server->requests) sizes.push_back(batch.body["requests"].list().size());
    EXPECT_THAT(sizes, ElementsAre(50, 50, 1, 50, 50, 20));
    EXPECT_EQ(server->rows("Friendship").size(), 221);
}

TEST_F(ParseDBTest, FunctionsOfTheCollectionFailWithWhatTheServerSays) {
    game.useLiveConfiguration();
    Value sets, error;
    ask([&] { db().getSets(0, 1).onSuccess(always([&](const Value& result) { sets = result; })); });
    EXPECT_EQ(sets.list().size(), 10);
    answerWith("", {200, R"({"code": 1, "error": "Closed"})"});
    ask([&] { db().cleanAllPlayerSetItems().onFailure(always([&](const Value& what) { error = what; })); });
    EXPECT_EQ(error, "Closed");
}

TEST_F(ParseDBTest, AConsentThatCantLeaveWaitsAndArrivesOnce) {
    const auto kept = [&] { return game.play([] { return appData()->consentDataRecordedOffline; }); };
    server->isUnreachable = true;
    ask([] { db().createConsentRecord(json(R"({"mark": 1})")); });
    ask(CloudLog::sendLocalConsentsDecisionsToParseServer);
    ASSERT_EQ(kept().size(), 1);
    server->isUnreachable = false;
    ask(CloudLog::sendLocalConsentsDecisionsToParseServer);
    ask(CloudLog::sendLocalConsentsDecisionsToParseServer);
    const Value::List rows = server->data.find("Consent", {json(R"({"mark": 1})")});
    ASSERT_EQ(rows.size(), 1);
    EXPECT_EQ(rows[0]["playerId"]["objectId"], player()["objectId"]);
}

/// Each is the answer to every request, from the start of the program on.
TEST_F(ParseDBTest, NonsenseFromTheServerStopsNoStartAndChangesNothing) {
    const auto state = [&] {
        return game.play([] {
            const AppData& data = *appData();
            return join(
                data.playerId(), ' ', data.deviceId, ' ', data.diamondCount, ' ', data.maxDoneLevel(), ' ',
                data.iapsCounter, ' ', data.totalRevenue, ' ', data.bomb1Count(), ' ',
                std::abs(app()->onlineTimeManager->getTimeNow() - global<platform::Time>()->now()) < 1000);
        });
    };
    const std::string before = state();
    std::vector<std::string> bodies{
        "", "null", "7", "[]", "{}", "{", R"({"error": {}})", std::string(5'000'000, '9')};
    for (const char* value : {"null", "-1e300", "1e300", R"("text")", "[[]]", R"({"objectId": []})"}) {
        bodies.emplace_back("{");
        for (const char* key : {"result", "results", "params", "IAPs", "totalRevenue", "totalSessionLength"})
            bodies.back() += join('"', key, R"(": )", value, ',');
        bodies.back().back() = '}';
    }
    for (const std::string& body : bodies) {
        answerWith("", {200, body});
        game.killAndLaunch();
        game.waitForFirstScreen();
        ask([] {
            db().updatePlayer();
            app()->cloudManager->syncDiamonds();
        });
        EXPECT_EQ(state(), before) << body.substr(0, 100);
    }
}

}  // namespace
}  // namespace game
