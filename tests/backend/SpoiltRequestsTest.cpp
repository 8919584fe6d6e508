/*
 * Sends broken, huge or deeply nested input and checks that other requests are still answered
 * well. For the functions, one spoilt value at a time is set into an otherwise good call, and a
 * harmless request sent along with it is the measure. FloodTest does the like with masses of large
 * rows, on the real server alone. The last tests leave spoilt rows behind and check that other
 * players' results stay right.
 */
#include <gmock/gmock.h>

#include "tests/backend/BothServers.h"

/// Whatever one player sends, all others are served.
namespace platform {
namespace {

using testing::ElementsAre;

using SpoiltRequestsTest = BothServers;
INSTANTIATE_TEST_SUITE_P(Both, SpoiltRequestsTest, BOTH, nameOf);

/// What each function takes.
constexpr std::pair<const char*, const char*> CALLS[] = {
    {"getCountryCode", "{}"},
    {"createPlayer", R"({"fbId": "a", "maxDoneLevel": 5, "segments": {"tier": "x"}})"},
    {"removePlayer", R"({"playerId": "a", "newId": "b", "globalBoardPlayerId": "c"})"},
    {"removeDevice", R"({"deviceId": "a"})"},
    {"removeClassEntries", R"({"className": "Device", "playerId": "a"})"},
    {"isDeviceIFAinDB", R"({"uniqueId": "a"})"},
    {"getDeviceCountLinkedToFb", R"({"fbId": "a"})"},
    {"getDeviceCountLinkedToAppleUserId", R"({"userId": "a"})"},
    {"findPlayersByFbIds", R"({"fbIds": ["a"]})"},
    {"findPlayersByAppleUIDs", R"({"appleUIDs": ["a"]})"},
    {"getSets", R"({"playerId": "a", "collectionType": 0, "iteration": 1})"},
    {"saveCollectedItems", R"({"items": [{"id": "item11", "parentObjectId": "a"}]})"},
    {"updatePlayerSets", R"({"playerSets": [{"id": "set1", "duplicates": 1}], "parentObjectId": "a"})"},
    {"clearAllCollectionData", R"({"playerId": "a"})"},
    {"competitionUpdate",
     R"({"playerId": "a", "eventId": 1000007, "league": 1, "collected": 5, "limit": 30})"},
    {"competitionFindPlayerProgress", R"({"playerId": "a", "eventId": 1000007})"},
};

std::string repeated(const std::string& part, int count) {
    std::string text;
    for (int i = 0; i < count; ++i) text += part;
    return text;
}

/// Each of them once kept a server busy, or might.
std::vector<std::string> spoiltValues() {
    // nested(2) gives "[[]]".
    const auto nested = [](int depth) { return repeated("[", depth) + repeated("]", depth); };
    // The first item stands outside the loop because it has no comma before it; together they are
    // 10,000.
    std::string items = R"({"id": "i0", "parentObjectId": "a"})";
    for (int i = 1; i < 10'000; ++i) items += join(R"(, {"id": "i)", i, R"(", "parentObjectId": "a"})");
    // Raw JSON texts, quotes included, since they are pasted into a request as they are.
    return {"null",
            "-1e300",
            nested(17),
            nested(100),
            nested(20'000),
            '"' + repeated("x", 300'000) + '"',
            '"' + repeated("x", 1'100'000) + '"',
            '[' + items + ']',
            '[' + repeated("[], ", 20'000) + "[]]",
            R"({"$ne": ""})",
            R"({"__op": "Delete"})",
            R"({"__type": "Pointer", "className": "Player"})"};
}

// Each function is called once without parameters, then with each parameter spoilt in each of the
// twelve ways. createPlayer has three, which makes 1 + 3 * 12 = 37 requests.
TEST_P(SpoiltRequestsTest, GoesOnAnsweringWhateverAFunctionIsSent) {
    constexpr int PATIENCE = 30;  // seconds; it takes less than one, but the machine may be busy
    const std::vector<std::string> spoiltOnes = spoiltValues();
    for (const auto& [function, text] : CALLS) {
        const Value good = core::parseJson(text).value();
        std::vector<Request> requests{request("POST", join("functions/", function), "{}")};
        for (const auto& [name, value] : good.members())
            for (const std::string& spoilt : spoiltOnes) {
                Value body = good;
                // Marks the place for the spoilt value, which then replaces the mark together with
                // its quotes. It goes in as text, so even 20,000 nested lists needn't be parsed
                // here. No good value in CALLS may be "@".
                body[name] = "@";
                requests.push_back(request("POST", join("functions/", function),
                                           core::replaceAll(core::toJson(body), "\"@\"", spoilt)));
            }
        for (const Request& one : requests) {
            Request other = request("POST", "functions/timestamp", "{}");
            other.idleSeconds = PATIENCE;
            // Both go out together, and only the second answer counts: the spoilt request may be
            // refused or fail as it likes.
            EXPECT_TRUE(sendAll({one, other})[1].isOk()) << function << one.body.substr(0, 200);
        }
    }
}

/// The stand-in serves one player only, who wouldn't.
class FloodTest : public BothServers {
protected:
    /// Lists in a list cost a server most.
    static std::string row(const std::string& column, int lists) {
        // row("a", 3) gives {"uniqueId": "flood", "a": [[], [], []]}. One list is written even
        // when fewer are asked for.
        return join(R"({"uniqueId": "flood", ")", column, R"(": [[])", repeated(", []", lists - 1), "]}");
    }
};

INSTANTIATE_TEST_SUITE_P(Real, FloodTest, testing::Values(Server::REAL));

TEST_P(FloodTest, NoRowGrowsLargerThanTheGameSends) {
    // Too large in a single request.
    expectRefusal(sendAll({request("POST", "classes/Flood", row("a", 10'000))})[0], 400, 116);
    const std::string path = "classes/Flood/" + post("Flood", record({{"uniqueId", "grows"}}));
    std::vector<int> answers;
    // Each change alone is small enough, and so are two together, but the third would bring the
    // row to 1,800 lists. The limit thus applies to the whole row and not just to what a request
    // adds.
    for (const char* column : {"a", "b", "c"})
        answers.push_back(sendAll({request("PUT", path, row(column, 600))})[0].status);
    EXPECT_THAT(answers, ElementsAre(200, 200, 400));

    // These two bytes begin every gzip stream. The compressed body is refused for its encoding,
    // however short it is.
    Request zipped = request("POST", "classes/Flood", "\x1f\x8b");
    zipped.headers.push_back({"Content-Encoding", "gzip"});
    expectRefusal(sendAll({zipped})[0], 415, 107);
}

TEST_P(FloodTest, AllFriendsAreFoundAndOfOnePlayerTheFirstRecords) {
    Value::List friends;
    for (int i = 0; i < 10; ++i) friends.push_back(pointer("Player", join("friend", i)));
    // The first ten rows go to one friend each and the other ten all to friend 0, who ends with
    // 11.
    for (int i = 0; i < 20; ++i) post("LevelDataShort", record({{"playerId", friends[i < 10 ? i : 0]}}));
    const auto count = [&](const Value& players) {
        return get("LevelDataShort", {{"where", record({{"playerId", players}})}}).list().size();
    };
    // A search for several players finds all 20 rows, but one for a single player stops at 4,
    // although friend 0 has 11.
    EXPECT_EQ(count(record({{"$in", friends}})), 20);
    EXPECT_EQ(count(friends[0]), 4);
}

TEST_P(FloodTest, WhateverLiesThereOthersAreAnswered) {
    constexpr int PATIENCE = 30;  // seconds; it takes less than one, but the machine may be busy
    // 25 rounds of 10 make 250 rows of 1,000 lists each, more than either of the limits checked
    // below.
    for (int i = 0; i < 25; ++i)
        for (const Reply& reply : sendAll(std::vector(10, request("POST", "classes/Device", row("a", 1000)))))
            ASSERT_TRUE(reply.isOk()) << reply.body;
    // The function returns 100 rows at most, and a query of this class 200, even when 10,000 are
    // asked for.
    EXPECT_EQ(call("isDeviceIFAinDB", record({{"uniqueId", "flood"}})).list().size(), 100);
    EXPECT_EQ(get("Device", {{"limit", 10'000}}).list().size(), 200);

    // Ten costly searches run at once, and the cheap request sent last must still get its answer
    // within its patience.
    std::vector<Request> searches(10,
                                  request("POST", "functions/isDeviceIFAinDB", R"({"uniqueId": "flood"})"));
    searches.push_back(request("POST", "functions/timestamp", "{}"));
    searches.back().idleSeconds = PATIENCE;
    EXPECT_TRUE(sendAll(searches).back().isOk());
    // A batch takes no GET, so it can't be used to bundle searches.
    const Value search = record({{"method", "GET"}, {"path", "/parse/classes/Device"}});
    expectRefusal(send("POST", "batch", record({{"requests", Value::List{search}}})), 400, 107);
}

TEST_P(SpoiltRequestsTest, SpoiltRowsHarmNobodyElse) {
    post("CompetitionConfig", record({{"eventId", 1000077}}));
    // These rows are written straight into the class, past competitionUpdate, so nothing has put
    // their values in order.
    const Value race = record({{"eventId", 1000077}, {"league", 1}, {"playerId", "forger"}});
    post("CompetitionData", race);
    Value huge = race;
    // 1e300 is a valid JSON number but far outside the range of any integer, so a ranking has to
    // cope with it.
    for (const char* name : {"group", "collected"}) huge[name] = 1e300;
    post("CompetitionData", huge);
    Value honest = race;
    honest["playerId"] = "honest";
    honest["limit"] = 30;
    // The honest player must still get a ranking, although both spoilt rows belong to the same
    // race and league.
    EXPECT_FALSE(call("competitionUpdate", honest).list().empty());

    const Value player = post("Player", {}),
                key = record({{"playerId", player}, {"collectionType", 0}, {"iteration", 3}});
    // The parentObjectId of a set is the id of its row in "PlayerSets", so the row can be changed
    // directly.
    const std::string row = first(call("getSets", key))["parentObjectId"].text();
    ask("PUT", "classes/PlayerSets/" + row, record({{"amounts", nullptr}, {"states", nullptr}}));
    // Amounts that were overwritten with null count as 0.
    EXPECT_EQ(first(first(call("getSets", key))["items"])["amount"], 0);
}

TEST_P(SpoiltRequestsTest, AFunctionMakesNoRowInAClassThatItsCallerNames) {
    // A pointer without an objectId, hidden in a list: storing it must not create the row that it
    // seems to point to.
    const Value stowaway = record({{"__type", "Pointer"}, {"className", "Smuggled"}});
    // The answer is ignored, as the call may be refused or accepted. What matters is that the
    // class stays empty.
    send("POST", "functions/createPlayer", record({{"luggage", Value::List{stowaway}}}));
    EXPECT_EQ(get("Smuggled", {}), Value::List());
}

}  // namespace
}  // namespace platform
