#include "game/cloud/server/Internet.h"
#include "game/cloud/server/Parse.h"
#include "tests/game/cloud/server/ServerTest.h"

namespace game {
namespace {

using testing::ElementsAre;

class ParseTest : public ServerTest {
protected:
    /// "success", "refusal" or "failure", as often as it is told.
    std::string outcomeOfPost() {
        std::string outcome;
        ask([&] {
            Parse::Post("Notes", json("{}"), always([&] { outcome += "success"; }),
                        always([&](const Parse::Error& error) {
                            outcome += error.isRefusal ? "refusal" : "failure";
                        }));
            EXPECT_EQ(outcome, "") << "never inside the call";
        });
        return outcome;
    }
    bool isConnected(double threshold = 10) {
        return game.play([&] { return Internet::isConnected(threshold); });
    }
};

TEST(ParseRequestTest, SaysWhatItIsAskedTo) {
    Context context;
    const platform::FakePlatform device = platform::makeFakePlatform(context);
    device.files->put(platform::Root::INSTALL, "settings.json",
                      R"({"backendUrl": "https://x/parse/", "backendApplicationId": "glow"})");
    context.enter([] {
        const Value one = Value::record({{"a", 1}});
        Parse::Get("Notes", {.where = one, .limit = 5, .include = "playerId", .order = "-score"}, {});
        Parse::Put("Notes", "../x?y", one);
        Parse::Delete("Notes", "id");
        Parse::Code("timestamp");
        Parse::Batch({Parse::batchDelete("Notes", "id")});
    });
    std::vector<std::string> said;
    for (const platform::Request& request : device.http->waiting()) {
        said.push_back(
            join(request.method, ' ', replaceAll(request.url, "https://x/parse/", ""), ' ', request.body));
        EXPECT_EQ(request.contentType, "application/json");
        EXPECT_THAT(request.headers, ElementsAre(testing::Pair("X-Parse-Application-Id", "glow")));
    }
    EXPECT_THAT(
        said,
        ElementsAre("GET classes/Notes?where=%7B%22a%22%3A1%7D&limit=5&include=playerId&order=-score ",
                    R"(PUT classes/Notes/..%2Fx%3Fy {"a":1})", "DELETE classes/Notes/id ",
                    "POST functions/timestamp ",
                    R"(POST batch {"requests":[{"method":"DELETE","path":"/parse/classes/Notes/id"}]})"));
}

TEST_F(ParseTest, TellsARefusalFromNoAnswer) {
    const struct {
        platform::Reply reply;
        const char* outcome;
        bool isConnected;
    } cases[] = {{{201, "{}"}, "success", true},
                 {{200, ""}, "failure", true},
                 {{200, "<html>Welcome to our hotel"}, "failure", false},
                 {{200, std::string(100'000, '[')}, "failure", false},
                 {{200, "[" + std::string(100'000, ' ') + "]"}, "success", true},
                 {{200, R"({"code": 1, "error": "for the caller to judge"})"}, "success", true},
                 {{404, R"({"code": 101, "error": "Object not found."})"}, "refusal", false},
                 {{502, "Bad gateway"}, "failure", false},
                 {{.problem = "No route"}, "failure", false}};
    for (const auto& row : cases) {
        answerWith("POST classes/Notes", row.reply);
        EXPECT_EQ(outcomeOfPost(), row.outcome) << row.reply.body.substr(0, 50);
        EXPECT_EQ(isConnected(), row.isConnected) << row.reply.body.substr(0, 50);
    }
    EXPECT_EQ(game.play([] { return Internet::failStreak(); }), 3);
    EXPECT_TRUE(isConnected(0)) << "the device says so";
    game.wait(10);
    EXPECT_TRUE(isConnected()) << "the failure is too old";
    game.device.device->setReachable(false);
    EXPECT_FALSE(isConnected());
}

TEST_F(ParseTest, ASuccessThatThrowsIsAFailureToo) {
    bool hasFailed = false;
    ask([&] {
        Parse::Code("timestamp", {}, always([] { throw Error("Oh"); }), always([&] { hasFailed = true; }));
    });
    EXPECT_TRUE(hasFailed);
    EXPECT_EQ(game.takeErrors().size(), 1);
}

TEST_F(ParseTest, ADeveloperCanSwitchAllCallsOff) {
    game.play([] { Parse::disableAllDevCalls(true); });
    EXPECT_EQ(outcomeOfPost(), "failure");
    EXPECT_TRUE(server->requests.empty());
}

TEST_F(ParseTest, TheServerNeverKnowsMoreThanTheDisk) {
    Hold slowDisk = game.device.time->holdBackgroundWork();
    ask([] {
        Parse::Post("Notes", json("{}"));
        ++appData()->adsCount;
        appData()->write();
    });
    EXPECT_TRUE(server->requests.empty());
    slowDisk.release();
    game.wait(0.1);
    EXPECT_EQ(server->rows("Notes").size(), 1);
}

}  // namespace
}  // namespace game
