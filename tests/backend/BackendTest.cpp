#include <gmock/gmock.h>

#include "platform/desktop/JsonFile.h"
#include "tests/backend/BothServers.h"

namespace platform {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

using BackendTest = BothServers;
INSTANTIATE_TEST_SUITE_P(Both, BackendTest, BOTH, nameOf);

/// Whether an answer has all that the contract names. A "$name" that is new takes what stands in its place.
bool fulfils(const Value& answer, const Value& promise, std::map<std::string, std::string>& names) {
    // A name met again has to stand for the same text: once "$id" has taken "x1", a later "$id"
    // accepts only "x1". try_emplace leaves an existing entry alone, so the one comparison serves
    // new and known names.
    if (promise.textContent().starts_with('$'))
        return answer.isText() &&
               names.try_emplace(promise.text(), answer.text()).first->second == answer.text();
    // Only records and lists of the same kind are walked; anything else has to be equal as a
    // whole.
    if (answer.kind() != promise.kind() || !(promise.isRecord() || promise.isList()))
        return answer == promise;
    for (size_t i = 0; i < promise.list().size(); ++i)
        if (!fulfils(answer[i], promise[i], names)) return false;
    // Members that the answer has beyond the promise are ignored: {"a": 1, "b": 2} fulfils {"a":
    // 1}.
    for (const auto& [name, value] : promise.members())
        if (!fulfils(answer[name], value, names)) return false;
    // Lists are stricter than records: [1, 2] doesn't fulfil [1].
    return answer.list().size() == promise.list().size();
}

// Each line of the contract is a list of method, path, parameters, expected status and expected
// answer. The steps run in order, because later ones use names that earlier answers filled in.
TEST_P(BackendTest, KeepsTheContract) {
    const Value contract = readJsonFile(test::inSources("tests/backend/contract.json"));
    std::map<std::string, std::string> names;
    for (const Value& line : contract.list()) {
        std::string text = core::toJson(line);
        // Works on the JSON text, so that a name is replaced in paths, parameters and promises
        // alike. No name may be the beginning of another, as "$a" would also be replaced within
        // "$ab".
        for (const auto& [name, value] : names) text = core::replaceAll(text, name, value);
        const Value step = core::parseJson(text).value();
        const std::string method = step[0].text(), path = step[1].text();
        // A GET carries the third item as its query string, any other method as its body.
        const Reply reply = method == "GET" ? send("GET", path + query(step[2].members()))
                                            : send(method.c_str(), path, step[2]);
        // A wrong status skips the comparison, so such a step adds no names. The loop still goes
        // on to the next step.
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
    // Six increments are sent together. The row stands at 1 + 2 = 3, and only if none of them
    // overwrites another does it end at 9.
    for (const Reply& reply : sendAll(6, "PUT", path, record({{"sessionsCount", increment(1)}})))
        EXPECT_TRUE(reply.isOk()) << reply.body;
    EXPECT_EQ(first(find())["sessionsCount"], 9);

    EXPECT_TRUE(send("DELETE", path).isOk());
    EXPECT_EQ(find(), Value::List());
    // A row that is gone can be neither deleted again nor changed, and a PUT doesn't bring it
    // back.
    for (const Reply& reply : {send("DELETE", path), send("PUT", path, record({{"isPaid", true}}))})
        EXPECT_EQ(read(reply), record({{"code", 101}, {"error", "Object not found."}}));
    // Encoded, the slashes belong to the id and must not lead to another path, so the answer is
    // simply that there is no such row.
    expectRefusal(send("PUT", "classes/Player/" + encodeForUrl("../../config"), record({{"a", 1}})), 404,
                  101);
}

TEST_P(BackendTest, QueriesChooseOrderAndInclude) {
    const std::string friends[] = {post("Player", record({{"fbId", "f1"}, {"nickname", "Ann"}})),
                                   post("Player", record({{"fbId", "f2"}, {"nickname", "Bo"}}))};
    // Ann gets the scores 0 and 2, Bo gets 1 and 3.
    for (int i = 0; i < 4; ++i)
        post("Scores", record({{"playerId", pointer("Player", friends[i % 2])}, {"num", 7}, {"score", i}}));
    const auto scores = [](const Value& rows) {
        std::vector<int> list;
        for (const Value& row : rows.list()) list.push_back(row["score"].integer());
        return list;
    };
    const Value theirs = record({{"playerId", pointer("Player", friends[1])}});
    // No order was asked for, so either order is right.
    EXPECT_THAT(scores(get("Scores", {{"where", theirs}, {"limit", 5000}})), UnorderedElementsAre(1, 3));

    const Value both = Value::List{pointer("Player", friends[0]), pointer("Player", friends[1])};
    // All four scores match. Sorted downwards they are 3, 2, 1, 0, and the limit cuts off the 0.
    const Value best = get("Scores", {{"where", record({{"num", 7}, {"playerId", record({{"$in", both}})}})},
                                      {"order", "-score"},
                                      {"limit", 3},
                                      {"include", "playerId"}});
    EXPECT_THAT(scores(best), ElementsAre(3, 2, 1));
    // "include" puts the row itself in the place of the pointer, so its fields can be read without
    // a second request. The best score, 3, is Bo's.
    EXPECT_EQ(first(best)["playerId"]["__type"], "Object");
    EXPECT_EQ(first(best)["playerId"]["nickname"], "Bo");

    post("Friendship", record({{"friendId", "f1"}, {"playerFbId", "f2"}}));
    post("Friendship", record({{"friendId", "f3"}, {"playerFbId", "f1"}}));
    post("Friendship", record({{"friendId", "f3"}, {"playerFbId", "f2"}}));
    const Value either = Value::List{record({{"playerFbId", "f1"}}), record({{"friendId", "f1"}})};
    // The first friendship matches by friendId and the second by playerFbId; the third names "f1"
    // nowhere.
    EXPECT_EQ(get("Friendship", {{"where", record({{"$or", either}})}, {"limit", 100}}).list().size(), 2);
    // A class without rows gives an empty list, not an error.
    EXPECT_EQ(get("NeverHeardOf", {}), Value::List());
}

// The first row settles the types of its columns; afterwards a row may leave columns out but not
// change their type.
TEST_P(BackendTest, ColumnsKeepTheTypeOfTheirFirstValue) {
    // Hides the fixture's method of the same name, which is why the call inside has to be
    // qualified.
    const auto send = [this](const Value& fields) {
        return BackendTest::send("POST", "classes/Typed", fields);
    };
    const std::string id = post("Typed", record({{"installDateTime", date("2023-06-06T18:06:00.000-00:00")},
                                                 {"playerId", pointer("Player", "")},
                                                 {"levelNum", 5}}));
    const Value row = first(get("Typed", {{"where", record({{"objectId", id}})}}));
    // The same moment, sent with the offset -00:00, comes back written with a Z.
    EXPECT_EQ(row["installDateTime"], date("2023-06-06T18:06:00.000Z"));
    // An empty Value is sent as no body at all, not as "{}".
    EXPECT_TRUE(send({}).isOk());
    expectRefusal(send(record({{"levelNum", "5"}})), 400, 111);
    // A bare text is no date, even if it reads like one: the column takes only the record with its
    // "__type".
    expectRefusal(send(record({{"installDateTime", "2023-06-06T18:06:00.000Z"}})), 400, 111);
    EXPECT_EQ(send(record({{"installDateTime", date("")}})).status, 400);
    EXPECT_EQ(send(record({{"id", 1}})).status, 400);
}

TEST_P(BackendTest, BatchesDoManyThingsAtOnce) {
    // Paths within a batch begin with "/parse/", unlike those that the fixture's methods take,
    // which are appended to the server's address.
    const auto element = [](const char* method, const std::string& path, const Value& body) {
        Value one = record({{"method", method}, {"path", "/parse/classes/" + path}});
        if (!body.isNone()) one["body"] = body;
        return one;
    };
    Value::List elements;
    for (int i = 0; i < 60; ++i) elements.push_back(element("POST", "Batched", record({{"errorId", i}})));
    // Captures the list by reference, so a later call sends whatever the list holds by then.
    const auto run = [&] { return ask("POST", "batch", record({{"requests", elements}})).list(); };
    const Value::List created = run();
    ASSERT_EQ(created.size(), 60);
    // The same 60 again, which makes 120 rows.
    run();
    // Without a limit a query returns 100 rows at most, so counting them all takes a larger one.
    EXPECT_EQ(get("Batched", {}).list().size(), 100);
    EXPECT_EQ(get("Batched", {{"limit", 5000}}).list().size(), 120);

    // Results come in the order of their requests, so created[i] belongs to the row with errorId i
    // from the first run.
    const auto path = [&](int i) { return "Batched/" + created[i]["success"]["objectId"].text(); };
    elements = {element("PUT", path(0), record({{"errorId", 99}})), element("DELETE", path(1), {})};
    for (const Value& result : run()) EXPECT_TRUE(result.find("success")) << core::toJson(result);
    // The errorIds made above end at 59, so 99 can only be the changed row.
    EXPECT_EQ(get("Batched", {{"where", record({{"errorId", 99}})}}).list().size(), 1);
    EXPECT_EQ(get("Batched", {{"limit", 5000}}).list().size(), 119);
}

// Rebuilds the expected parameters from the configuration files: the "server" part, with whatever
// the calendar adds to it at the moment.
TEST_P(BackendTest, HasItsConfiguration) {
    const Value params = ask("GET", "config")["params"];
    EXPECT_TRUE(params["config_android"].isRecord());
    const Value live = DesktopRemoteValues::readAll(*_device.files);
    Value expected = live["server"];
    // Asks the server for its time, so that both sides reckon the calendar by the same clock.
    Calendar(live["calendar"]).addTo(expected, "server", call("timestamp").real());
    EXPECT_TRUE(params == expected) << core::toJson(params);
}

TEST_P(BackendTest, FunctionsAnswerWithAValueWithNothingOrWithAnError) {
    EXPECT_EQ(call("getCountryCode").text().size(), 2);
    EXPECT_EQ(call("isGDPR").kind(), Value::Kind::FLAG);
    // In milliseconds. An answer in seconds would be about a thousand times smaller and fail.
    EXPECT_GT(call("timestamp").real(), 1.7e12);
    // A function that returns nothing answers with an empty record, without a "result".
    EXPECT_EQ(ask("POST", "functions/removeDevice", record({{"deviceId", "unknown"}})), record({}));
    // An unknown function and one that dislikes its parameters are refused with the same code.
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

    // Both searches, by the device's id and by the player's account, return the device with its
    // player included.
    for (const Value& found : {call("isDeviceIFAinDB", record({{"uniqueId", "phone"}})),
                               call("getDeviceCountLinkedToFb", record({{"fbId", "social"}}))}) {
        ASSERT_EQ(found.list().size(), 1);
        EXPECT_EQ(first(found)["objectId"], device);
        EXPECT_EQ(first(found)["playerId"]["objectId"], id);
    }
    const Value friends = record({{"fbIds", Value::List{"social", "nobody"}}});
    EXPECT_EQ(first(call("findPlayersByFbIds", friends))["maxDoneLevel"], 5);

    const Value newId = call("createPlayer", record({{"maxDoneLevel", 6}}))["objectId"];
    // The device isn't lost with its player: it passes to newId, as the search by "phone" shows
    // below.
    call("removePlayer", record({{"playerId", id}, {"newId", newId}}));
    EXPECT_EQ(call("findPlayersByFbIds", friends), Value::List());
    EXPECT_EQ(first(call("isDeviceIFAinDB", record({{"uniqueId", "phone"}})))["playerId"]["objectId"], newId);

    // A limit of 0 doesn't mean none: the first call still finds the device. The second finds
    // nothing, since the first removed it.
    const Value all = record({{"className", "Device"}, {"playerId", newId}, {"limit", 0}});
    EXPECT_EQ(call("removeClassEntries", all)["found"], 1);
    EXPECT_EQ(call("removeClassEntries", all)["found"], 0);
}

TEST_P(BackendTest, KeepsACollection) {
    const Value player = post("Player", {}),
                key = record({{"playerId", player}, {"collectionType", 0}, {"iteration", 3}});
    const Value set = first(call("getSets", key));
    const Value item =
        record({{"id", set["items"][1]["id"]}, {"parentObjectId", set["items"][1]["parentObjectId"]}});
    // The same item twice in one call counts twice. With the ten parallel calls that follow, the
    // amount must reach 2 + 10 = 12, so no call may overwrite another's count.
    call("saveCollectedItems", record({{"items", Value::List{item, item}}}));
    sendAll(10, "POST", "functions/saveCollectedItems", record({{"items", Value::List{item}}}));
    // The server stores these two as it is told and doesn't work them out: duplicates stays 1
    // although 12 copies were saved.
    const Value state = record({{"id", set["id"]}, {"duplicates", 1}, {"rewarded", true}});
    call("updatePlayerSets",
         record({{"playerSets", Value::List{state}}, {"parentObjectId", set["parentObjectId"]}}));

    const Value after = first(call("getSets", key));
    // The neighbouring item must be untouched.
    EXPECT_EQ(first(after["items"])["amount"], 0);
    EXPECT_EQ(after["items"][1]["amount"], 12);
    EXPECT_EQ(after["duplicates"], 1);
    EXPECT_EQ(after["rewarded"], true);
    call("clearAllCollectionData", record({{"playerId", player}}));
    // After clearing, getSets still hands out the set, with its amounts back at 0.
    EXPECT_EQ(first(call("getSets", key))["items"][1]["amount"], 0);
}

TEST_P(BackendTest, RanksARace) {
    constexpr int RACE = 1000012;  // none of the calendar's
    // A report both stores the player's count and returns the ranking of the player's group. The
    // limit of 2 is also the size of the group.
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
    // A race is unknown until a CompetitionConfig row exists for it.
    EXPECT_EQ(report("ann", 5)["error"], 1);
    post("CompetitionConfig", record({{"eventId", RACE}}));
    report("ann", 5);
    report("bo", 9);
    // A new count replaces the old one: ann has 7, not 5 + 7, and so ranks behind bo's 9, at index
    // 1 counted from 0.
    const Value rows = report("ann", 7);
    ASSERT_EQ(rows.list().size(), 2);
    EXPECT_EQ(first(rows)["playerId"], "bo");
    EXPECT_EQ(rows[1]["collected"], 7);
    EXPECT_EQ(rows[1]["index"], 1);
    EXPECT_FALSE(std::isnan(rows[1]["updatedAt"]["iso"].date().milliseconds));
    // Third to arrive, cy opens a new group and sees only one row.
    EXPECT_EQ(report("cy", 1).list().size(), 1) << "the group was full";
    EXPECT_EQ(call("competitionFindPlayerProgress", record({{"playerId", "ann"}, {"eventId", RACE}})),
              record({{"collected", 7}, {"league", 1}}));
}

}  // namespace
}  // namespace platform
