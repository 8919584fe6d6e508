#include <gmock/gmock.h>

#include "core/Json.h"
#include "core/Text.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/desktop/DesktopHttp.h"
#include "platform/desktop/DesktopRemoteValues.h"
#include "platform/desktop/JsonFile.h"
#include "platform/fake/FakePlatform.h"
#include "tests/backend/RealServer.h"
#include "tests/support/Places.h"

/// What the game says to its backend, and what it reads of the answers. All of it holds for the real server
/// and for the stand-in, so that the two can't drift apart.
namespace platform {
namespace {

using core::join;
using core::Value;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

Value record(std::initializer_list<core::Member> members) { return Value::record(members); }

Value pointer(const char* className, const Value& id) {
    return record({{"__type", "Pointer"}, {"className", className}, {"objectId", id}});
}
Value date(const char* text) { return record({{"__type", "Date"}, {"iso", text}}); }
Value increment(int amount) { return record({{"__op", "Increment"}, {"amount", amount}}); }

/// None when there is nothing.
Value first(const Value& list) { return list.list().empty() ? Value() : list.list().front(); }

/// "?limit=5&where=%7B…"
std::string query(const auto& variables) {
    std::string text;
    for (const auto& [name, value] : variables)
        text += join(text.empty() ? '?' : '&', name, '=',
                     encodeForUrl(value.isRecord() ? core::toJson(value) : value.text()));
    return text;
}

enum class Server { STAND_IN, REAL };

class BackendTest : public testing::TestWithParam<Server> {
protected:
    void SetUp() override {
        if (GetParam() == Server::REAL && test::realServerUrl().empty())
            GTEST_SKIP() << test::whyNoRealServer();
        _device.files->setInstalled(core::make<DesktopFiles>(test::contentFolder(), test::contentFolder()));
        const Value live = DesktopRemoteValues::readAll(*_device.files);
        for (const char* part : {"server", "calendar"})
            _device.remoteValues->values[part] = core::toJson(live[part]);
        if (GetParam() == Server::REAL) _context.set<Http>(core::make<DesktopHttp>(_device.time));
    }
    ~BackendTest() override {
        _device = {};
        core::emptyBin();
    }

    Request request(const char* method, const std::string& path, const std::string& body) const {
        return {.method = method,
                .url = _address + path,
                .body = body,
                .contentType = "application/json",
                .headers = {{"X-Parse-Application-Id", "winterglow"}}};
    }
    /// All at once.
    std::vector<Reply> sendAll(const std::vector<Request>& requests) {
        std::vector<Reply> replies(requests.size());
        for (size_t i = 0; i < requests.size(); ++i)
            _context.find<Http>()
                ->send(requests[i], core::always([&, i](const Reply& reply) { replies[i] = reply; }))
                .detach();
        _device.time->deliver();
        return replies;
    }
    std::vector<Reply> sendAll(int count, const char* method, const std::string& path,
                               const Value& body = {}) {
        return sendAll(std::vector(count, request(method, path, body.isNone() ? "" : core::toJson(body))));
    }
    Reply send(const char* method, const std::string& path, const Value& body = {}) {
        return sendAll(1, method, path, body).at(0);
    }

    static Value read(const Reply& reply) {
        return core::parseJson(reply.body).value_or("no JSON: " + reply.body);
    }

    Value ask(const char* method, const std::string& path, const Value& body = {}) {
        const Reply reply = send(method, path, body);
        EXPECT_TRUE(reply.isOk()) << method << ' ' << path << ' ' << reply.status << reply.problem
                                  << reply.body;
        return read(reply);
    }
    Value get(const char* className, std::initializer_list<core::Member> variables) {
        return ask("GET", join("classes/", className, query(variables)))["results"];
    }
    /// The new row's id.
    std::string post(const char* className, const Value& fields) {
        return ask("POST", join("classes/", className), fields)["objectId"].text();
    }
    Value call(const char* function, const Value& parameters = {}) {
        return ask("POST", join("functions/", function), parameters)["result"];
    }

    void expectRefusal(const Reply& reply, int status, int code) {
        EXPECT_EQ(reply.status, status) << reply.body;
        EXPECT_EQ(read(reply)["code"], code) << reply.body;
        EXPECT_TRUE(read(reply)["error"].isText()) << reply.body;
    }

    const std::string _address =
        GetParam() == Server::REAL ? test::realServerUrl() : "https://winterglow.stand-in.invalid/parse/";
    core::Context _context;
    FakePlatform _device = makeFakePlatform(_context);
};

INSTANTIATE_TEST_SUITE_P(Both, BackendTest, testing::Values(Server::STAND_IN, Server::REAL),
                         [](const auto& info) { return info.param == Server::REAL ? "Real" : "StandIn"; });

/// Whether an answer has all that the contract names. A "$name" that is new takes what stands in its place.
bool fulfils(const Value& answer, const Value& promise, std::map<std::string, std::string>& names) {
    if (promise.textContent().starts_with('$'))
        return answer.isText() &&
               names.try_emplace(promise.text(), answer.text()).first->second == answer.text();
    if (answer.kind() != promise.kind() || !(promise.isRecord() || promise.isList()))
        return answer == promise;
    for (size_t i = 0; i < promise.list().size(); ++i)
        if (!fulfils(answer[i], promise[i], names)) return false;
    for (const auto& [name, value] : promise.members())
        if (!fulfils(answer[name], value, names)) return false;
    return answer.list().size() == promise.list().size();
}

TEST_P(BackendTest, KeepsTheContract) {
    const Value contract = readJsonFile(test::inSources("tests/backend/contract.json"));
    std::map<std::string, std::string> names;
    for (const Value& line : contract.list()) {
        std::string text = core::toJson(line);
        for (const auto& [name, value] : names) text = core::replaceAll(text, name, value);
        const Value step = core::parseJson(text).value();
        const std::string method = step[0].text(), path = step[1].text();
        const Reply reply = method == "GET" ? send("GET", path + query(step[2].members()))
                                            : send(method.c_str(), path, step[2]);
        EXPECT_TRUE(reply.status == step[3].integer() && fulfils(read(reply), step[4], names))
            << text << "\nwas answered with " << reply.status << ' ' << reply.body;
    }
}

TEST_P(BackendTest, RowsComeChangeAndGo) {
    const Reply created =
        send("POST", "classes/Player", record({{"nickname", "Zoë & 🎄"}, {"sessionsCount", 1}}));
    EXPECT_EQ(created.status, 201);
    EXPECT_FALSE(std::isnan(read(created)["createdAt"].date().milliseconds));
    const std::string id = read(created)["objectId"].text(), path = "classes/Player/" + id;
    const auto find = [&] { return get("Player", {{"where", record({{"objectId", id}})}}); };
    EXPECT_EQ(first(find())["nickname"], "Zoë & 🎄");

    const Value changed = ask("PUT", path, record({{"sessionsCount", increment(2)}, {"isPaid", true}}));
    EXPECT_EQ(changed["sessionsCount"], 3);
    EXPECT_TRUE(changed.find("updatedAt"));
    for (const Reply& reply : sendAll(6, "PUT", path, record({{"sessionsCount", increment(1)}})))
        EXPECT_TRUE(reply.isOk()) << reply.body;
    EXPECT_EQ(first(find())["sessionsCount"], 9);

    EXPECT_TRUE(send("DELETE", path).isOk());
    EXPECT_EQ(find(), Value::List());
    for (const Reply& reply : {send("DELETE", path), send("PUT", path, record({{"isPaid", true}}))})
        EXPECT_EQ(read(reply), record({{"code", 101}, {"error", "Object not found."}}));
    expectRefusal(send("PUT", "classes/Player/" + encodeForUrl("../../config"), record({{"a", 1}})), 404,
                  101);
}

TEST_P(BackendTest, QueriesChooseOrderAndInclude) {
    const std::string friends[] = {post("Player", record({{"fbId", "f1"}, {"nickname", "Ann"}})),
                                   post("Player", record({{"fbId", "f2"}, {"nickname", "Bo"}}))};
    for (int i = 0; i < 4; ++i)
        post("Scores", record({{"playerId", pointer("Player", friends[i % 2])}, {"num", 7}, {"score", i}}));
    const auto scores = [](const Value& rows) {
        std::vector<int> list;
        for (const Value& row : rows.list()) list.push_back(row["score"].integer());
        return list;
    };
    const Value theirs = record({{"playerId", pointer("Player", friends[1])}});
    EXPECT_THAT(scores(get("Scores", {{"where", theirs}, {"limit", 5000}})), UnorderedElementsAre(1, 3));

    const Value both = Value::List{pointer("Player", friends[0]), pointer("Player", friends[1])};
    const Value best = get("Scores", {{"where", record({{"num", 7}, {"playerId", record({{"$in", both}})}})},
                                      {"order", "-score"},
                                      {"limit", 3},
                                      {"include", "playerId"}});
    EXPECT_THAT(scores(best), ElementsAre(3, 2, 1));
    EXPECT_EQ(first(best)["playerId"]["__type"], "Object");
    EXPECT_EQ(first(best)["playerId"]["nickname"], "Bo");

    post("Friendship", record({{"friendId", "f1"}, {"playerFbId", "f2"}}));
    post("Friendship", record({{"friendId", "f3"}, {"playerFbId", "f1"}}));
    post("Friendship", record({{"friendId", "f3"}, {"playerFbId", "f2"}}));
    const Value either = Value::List{record({{"playerFbId", "f1"}}), record({{"friendId", "f1"}})};
    EXPECT_EQ(get("Friendship", {{"where", record({{"$or", either}})}, {"limit", 100}}).list().size(), 2);
    EXPECT_EQ(get("NeverHeardOf", {}), Value::List());
}

TEST_P(BackendTest, ColumnsKeepTheTypeOfTheirFirstValue) {
    const auto send = [this](const Value& fields) {
        return BackendTest::send("POST", "classes/Typed", fields);
    };
    const std::string id = post("Typed", record({{"installDateTime", date("2023-06-06T18:06:00.000-00:00")},
                                                 {"playerId", pointer("Player", "")},
                                                 {"levelNum", 5}}));
    const Value row = first(get("Typed", {{"where", record({{"objectId", id}})}}));
    EXPECT_EQ(row["installDateTime"], date("2023-06-06T18:06:00.000Z"));
    EXPECT_TRUE(send({}).isOk());
    expectRefusal(send(record({{"levelNum", "5"}})), 400, 111);
    expectRefusal(send(record({{"installDateTime", "2023-06-06T18:06:00.000Z"}})), 400, 111);
    EXPECT_EQ(send(record({{"installDateTime", date("")}})).status, 400);
    EXPECT_EQ(send(record({{"id", 1}})).status, 400);
}

TEST_P(BackendTest, BatchesDoManyThingsAtOnce) {
    const auto element = [](const char* method, const std::string& path, const Value& body) {
        Value one = record({{"method", method}, {"path", "/parse/classes/" + path}});
        if (!body.isNone()) one["body"] = body;
        return one;
    };
    Value::List elements;
    for (int i = 0; i < 60; ++i) elements.push_back(element("POST", "Batched", record({{"errorId", i}})));
    const auto run = [&] { return ask("POST", "batch", record({{"requests", elements}})).list(); };
    const Value::List created = run();
    ASSERT_EQ(created.size(), 60);
    run();
    EXPECT_EQ(get("Batched", {}).list().size(), 100);
    EXPECT_EQ(get("Batched", {{"limit", 5000}}).list().size(), 120);

    const auto path = [&](int i) { return "Batched/" + created[i]["success"]["objectId"].text(); };
    elements = {element("PUT", path(0), record({{"errorId", 99}})), element("DELETE", path(1), {})};
    for (const Value& result : run()) EXPECT_TRUE(result.find("success")) << core::toJson(result);
    EXPECT_EQ(get("Batched", {{"where", record({{"errorId", 99}})}}).list().size(), 1);
    EXPECT_EQ(get("Batched", {{"limit", 5000}}).list().size(), 119);
}

TEST_P(BackendTest, HasItsConfiguration) {
    const Value params = ask("GET", "config")["params"];
    EXPECT_TRUE(params["config_android"].isRecord());
    const Value live = DesktopRemoteValues::readAll(*_device.files);
    Value expected = live["server"];
    Calendar(live["calendar"]).addTo(expected, "server", call("timestamp").real());
    EXPECT_TRUE(params == expected) << core::toJson(params);
}

TEST_P(BackendTest, FunctionsAnswerWithAValueWithNothingOrWithAnError) {
    EXPECT_EQ(call("getCountryCode").text().size(), 2);
    EXPECT_EQ(call("isGDPR").kind(), Value::Kind::FLAG);
    EXPECT_GT(call("timestamp").real(), 1.7e12);
    EXPECT_EQ(ask("POST", "functions/removeDevice", record({{"deviceId", "unknown"}})), record({}));
    expectRefusal(send("POST", "functions/neverHeardOf"), 400, 141);
    expectRefusal(send("POST", "functions/saveCollectedItems", record({{"items", 1}})), 400, 141);
}

TEST_P(BackendTest, FindsAPlayerAgainByDeviceAndByFriends) {
    const Value player = call("createPlayer", record({{"maxDoneLevel", 5},
                                                      {"fbId", "social"},
                                                      {"segments", record({{"level", 1}, {"tier", ""}})}}));
    const Value id = player["objectId"];
    EXPECT_EQ(player["segments"]["level"], 1);
    const Value device = post("Device", record({{"uniqueId", "phone"}, {"playerId", pointer("Player", id)}}));

    for (const Value& found : {call("isDeviceIFAinDB", record({{"uniqueId", "phone"}})),
                               call("getDeviceCountLinkedToFb", record({{"fbId", "social"}}))}) {
        ASSERT_EQ(found.list().size(), 1);
        EXPECT_EQ(first(found)["objectId"], device);
        EXPECT_EQ(first(found)["playerId"]["objectId"], id);
    }
    const Value friends = record({{"fbIds", Value::List{"social", "nobody"}}});
    EXPECT_EQ(first(call("findPlayersByFbIds", friends))["maxDoneLevel"], 5);

    const Value newId = call("createPlayer", record({{"maxDoneLevel", 6}}))["objectId"];
    call("removePlayer", record({{"playerId", id}, {"newId", newId}}));
    EXPECT_EQ(call("findPlayersByFbIds", friends), Value::List());
    EXPECT_EQ(first(call("isDeviceIFAinDB", record({{"uniqueId", "phone"}})))["playerId"]["objectId"], newId);

    const Value all = record({{"className", "Device"}, {"playerId", newId}, {"limit", 0}});
    EXPECT_EQ(call("removeClassEntries", all)["found"], 1);
    EXPECT_EQ(call("removeClassEntries", all)["found"], 0);
}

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
    const auto nested = [](int depth) { return repeated("[", depth) + repeated("]", depth); };
    std::string items = R"({"id": "i0", "parentObjectId": "a"})";
    for (int i = 1; i < 10'000; ++i) items += join(R"(, {"id": "i)", i, R"(", "parentObjectId": "a"})");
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

TEST_P(BackendTest, GoesOnAnsweringWhateverAFunctionIsSent) {
    constexpr int PATIENCE = 30;  // seconds; it takes less than one, but the machine may be busy
    const std::vector<std::string> spoiltOnes = spoiltValues();
    for (const auto& [function, text] : CALLS) {
        const Value good = core::parseJson(text).value();
        std::vector<Request> requests{request("POST", join("functions/", function), "{}")};
        for (const auto& [name, value] : good.members())
            for (const std::string& spoilt : spoiltOnes) {
                Value body = good;
                body[name] = "@";
                requests.push_back(request("POST", join("functions/", function),
                                           core::replaceAll(core::toJson(body), "\"@\"", spoilt)));
            }
        for (const Request& one : requests) {
            Request other = request("POST", "functions/timestamp", "{}");
            other.idleSeconds = PATIENCE;
            EXPECT_TRUE(sendAll({one, other})[1].isOk()) << function << one.body.substr(0, 200);
        }
    }
}

/// The stand-in serves one player only, who wouldn't.
class FloodTest : public BackendTest {
protected:
    /// Lists in a list cost a server most.
    static std::string row(const std::string& column, int lists) {
        return join(R"({"uniqueId": "flood", ")", column, R"(": [[])", repeated(", []", lists - 1), "]}");
    }
};

INSTANTIATE_TEST_SUITE_P(Real, FloodTest, testing::Values(Server::REAL));

TEST_P(FloodTest, NoRowGrowsLargerThanTheGameSends) {
    expectRefusal(sendAll({request("POST", "classes/Flood", row("a", 10'000))})[0], 400, 116);
    const std::string path = "classes/Flood/" + post("Flood", record({{"uniqueId", "grows"}}));
    std::vector<int> answers;
    for (const char* column : {"a", "b", "c"})
        answers.push_back(sendAll({request("PUT", path, row(column, 600))})[0].status);
    EXPECT_THAT(answers, ElementsAre(200, 200, 400));

    Request zipped = request("POST", "classes/Flood", "\x1f\x8b");
    zipped.headers.push_back({"Content-Encoding", "gzip"});
    expectRefusal(sendAll({zipped})[0], 415, 107);
}

TEST_P(FloodTest, AllFriendsAreFoundAndOfOnePlayerTheFirstRecords) {
    Value::List friends;
    for (int i = 0; i < 10; ++i) friends.push_back(pointer("Player", join("friend", i)));
    for (int i = 0; i < 20; ++i) post("LevelDataShort", record({{"playerId", friends[i < 10 ? i : 0]}}));
    const auto count = [&](const Value& players) {
        return get("LevelDataShort", {{"where", record({{"playerId", players}})}}).list().size();
    };
    EXPECT_EQ(count(record({{"$in", friends}})), 20);
    EXPECT_EQ(count(friends[0]), 4);
}

TEST_P(FloodTest, WhateverLiesThereOthersAreAnswered) {
    constexpr int PATIENCE = 30;  // seconds; it takes less than one, but the machine may be busy
    for (int i = 0; i < 25; ++i)
        for (const Reply& reply : sendAll(std::vector(10, request("POST", "classes/Device", row("a", 1000)))))
            ASSERT_TRUE(reply.isOk()) << reply.body;
    EXPECT_EQ(call("isDeviceIFAinDB", record({{"uniqueId", "flood"}})).list().size(), 100);
    EXPECT_EQ(get("Device", {{"limit", 10'000}}).list().size(), 200);

    std::vector<Request> searches(10,
                                  request("POST", "functions/isDeviceIFAinDB", R"({"uniqueId": "flood"})"));
    searches.push_back(request("POST", "functions/timestamp", "{}"));
    searches.back().idleSeconds = PATIENCE;
    EXPECT_TRUE(sendAll(searches).back().isOk());
    const Value search = record({{"method", "GET"}, {"path", "/parse/classes/Device"}});
    expectRefusal(send("POST", "batch", record({{"requests", Value::List{search}}})), 400, 107);
}

TEST_P(BackendTest, SpoiltRowsHarmNobodyElse) {
    post("CompetitionConfig", record({{"eventId", 1000077}}));
    const Value race = record({{"eventId", 1000077}, {"league", 1}, {"playerId", "forger"}});
    post("CompetitionData", race);
    Value huge = race;
    for (const char* name : {"group", "collected"}) huge[name] = 1e300;
    post("CompetitionData", huge);
    Value honest = race;
    honest["playerId"] = "honest";
    honest["limit"] = 30;
    EXPECT_FALSE(call("competitionUpdate", honest).list().empty());

    const Value player = post("Player", {}),
                key = record({{"playerId", player}, {"collectionType", 0}, {"iteration", 3}});
    const std::string row = first(call("getSets", key))["parentObjectId"].text();
    ask("PUT", "classes/PlayerSets/" + row, record({{"amounts", nullptr}, {"states", nullptr}}));
    EXPECT_EQ(first(first(call("getSets", key))["items"])["amount"], 0);
}

TEST_P(BackendTest, AFunctionMakesNoRowInAClassThatItsCallerNames) {
    const Value stowaway = record({{"__type", "Pointer"}, {"className", "Smuggled"}});
    send("POST", "functions/createPlayer", record({{"luggage", Value::List{stowaway}}}));
    EXPECT_EQ(get("Smuggled", {}), Value::List());
}

TEST_P(BackendTest, KeepsACollection) {
    const Value player = post("Player", {}),
                key = record({{"playerId", player}, {"collectionType", 0}, {"iteration", 3}});
    const Value set = first(call("getSets", key));
    const Value item =
        record({{"id", set["items"][1]["id"]}, {"parentObjectId", set["items"][1]["parentObjectId"]}});
    call("saveCollectedItems", record({{"items", Value::List{item, item}}}));
    sendAll(10, "POST", "functions/saveCollectedItems", record({{"items", Value::List{item}}}));
    const Value state = record({{"id", set["id"]}, {"duplicates", 1}, {"rewarded", true}});
    call("updatePlayerSets",
         record({{"playerSets", Value::List{state}}, {"parentObjectId", set["parentObjectId"]}}));

    const Value after = first(call("getSets", key));
    EXPECT_EQ(first(after["items"])["amount"], 0);
    EXPECT_EQ(after["items"][1]["amount"], 12);
    EXPECT_EQ(after["duplicates"], 1);
    EXPECT_EQ(after["rewarded"], true);
    call("clearAllCollectionData", record({{"playerId", player}}));
    EXPECT_EQ(first(call("getSets", key))["items"][1]["amount"], 0);
}

TEST_P(BackendTest, RanksARace) {
    constexpr int RACE = 1000012;  // none of the calendar's
    const auto report = [&](const char* player, int collected) {
        return call("competitionUpdate", record({{"playerId", player},
                                                 {"eventId", RACE},
                                                 {"collected", collected},
                                                 {"league", 1},
                                                 {"group", -1},
                                                 {"limit", 2},
                                                 {"version", 1160},
                                                 {"avatarData", record({{"avatarId", 1}})},
                                                 {"platform", "Android"}}));
    };
    EXPECT_EQ(report("ann", 5)["error"], 1);
    post("CompetitionConfig", record({{"eventId", RACE}}));
    report("ann", 5);
    report("bo", 9);
    const Value rows = report("ann", 7);
    ASSERT_EQ(rows.list().size(), 2);
    EXPECT_EQ(first(rows)["playerId"], "bo");
    EXPECT_EQ(rows[1]["collected"], 7);
    EXPECT_EQ(rows[1]["index"], 1);
    EXPECT_FALSE(std::isnan(rows[1]["updatedAt"]["iso"].date().milliseconds));
    EXPECT_EQ(report("cy", 1).list().size(), 1) << "the group was full";
    EXPECT_EQ(call("competitionFindPlayerProgress", record({{"playerId", "ann"}, {"eventId", RACE}})),
              record({{"collected", 7}, {"league", 1}}));
}

}  // namespace
}  // namespace platform
