/*
 * Follows an A/B test from its configuration to the group a player gets, and on to the places
 * where that group is kept: the player's save and the backend's table abTestsSegmentations. The
 * fixture starts a game, and its helpers build a configuration, feed it to the manager, restart
 * the game and read back groups and rows. Order matters in these tests: rows that stand for
 * earlier answers go in before configure(), and restart() comes after it, to tell what was saved
 * from what was only in memory.
 */
#include <gmock/gmock.h>

#include "tests/game/analytics/Told.h"
#include "tests/support/Experiments.h"

namespace game {
namespace {

using namespace std::string_literals;

class ABTestManagerTest : public testing::Test {
protected:
    void SetUp() override {
        game.start();
        game.wait(2);  // for the player's record
    }

    // Starts from a running experiment and lays the members of `changes` over it, so a test states
    // just what is special about it: {"groups": 7} replaces that one member. `changes` must be
    // valid JSON, as the parsed result is dereferenced unchecked.
    Value experiment(int id, std::string_view name, std::string_view changes = "{}") {
        Value test = game.play([&] { return runningExperiment(id, name, 3); });
        const Value changed = *parseJson(changes);
        for (const auto& [key, value] : changed.members()) test[key] = value;
        return test;
    }
    // Takes the same way as a configuration from outside, then waits a second, because the manager
    // asks the backend before the groups are settled. Reading a group at once could come too
    // early.
    void configure(Value::List tests, bool isEnabled = true) {
        game.play([&] {
            app()->abTestManager->setDataFromConfig(
                Value::record({{"enabled", isEnabled}, {"tests", tests}}));
        });
        game.wait(1);
    }
    void restart() {
        game.killAndLaunch();
        game.waitForFirstScreen();
    }
    // Gives -1 when the player has no group in that test, so any group from 0 up means taking
    // part.
    int group(std::string_view name) {
        return game.play([&] { return app()->abTestManager->getGroupForTest(name); });
    }
    // Puts in a row as if an earlier run had written it. The player is given as a pointer object
    // with class name and id, not as a bare id.
    void addRow(const std::string& player, int test, int drawn) {
        const Value pointer =
            Value::record({{"__type", "Pointer"}, {"className", "Player"}, {"objectId", player}});
        game.device.backend->add(
            "abTestsSegmentations",
            Value::record({{"playerId", pointer}, {"abTestNum", test}, {"abTestGroup", drawn}}));
    }
    Value::List rows() { return game.device.backend->rows("abTestsSegmentations"); }

    TestGame game;
};

TEST_F(ABTestManagerTest, OnlyTestsThatRunAndAreMeantForThePlayerGiveAGroup) {
    game.play([] { appData()->setMaxDoneLevel(1); });
    // Each row changes one or two members of a running test. A wrong type, such as null for the
    // versions or "soon" for a time, shuts the player out, while a negative number of groups still
    // has to give a group that isn't negative.
    const struct {
        int id;
        std::string_view changes;
        bool takesPart;
    } tests[] = {{1, "{}", true},
                 {2, R"({"versionAndroid": ["1160", 7]})", false},
                 {3, R"({"versionAndroid": null})", false},
                 {4, R"({"endTime": "2001-01-01T00:00:00Z"})", false},
                 {5, R"({"startTime": "soon"})", false},
                 {6, R"({"payerType": 2})", false},
                 {7, R"({"payerType": 1, "groups": -4})", true},
                 {8, R"({"payerType": 3})", true},
                 {48, "{}", false},
                 {60, R"({"onlyForNewUsers": true})", false}};
    // The first two entries aren't tests at all. They stand in front to show that the good ones
    // after them are still read.
    Value::List config = {"nonsense", nullptr};
    for (const auto& test : tests) config.push_back(experiment(test.id, join("test", test.id), test.changes));
    configure(config);
    for (const auto& test : tests) EXPECT_EQ(group(join("test", test.id)) >= 0, test.takesPart) << test.id;
    // Tests 1, 7 and 8, one row each. The tests without a group leave no trace on the server.
    EXPECT_EQ(rows().size(), 3u);
}

TEST_F(ABTestManagerTest, AGroupIsDrawnOnceAndKeptHereAndOnTheServer) {
    configure({experiment(60, "FTUE1", R"({"onlyForNewUsers": true, "groups": 7})")});
    const int drawn = group("FTUE1");
    ASSERT_EQ(rows().size(), 1u);
    EXPECT_EQ(rows()[0]["abTestGroup"].integer(), drawn);
    // The letter is counted from 'a' and the number is the group itself: a drawn 2 is told as "c"
    // and 2, with the test's id 60 beside it.
    EXPECT_EQ(excerpt(told(game, "attribution", "abtest"), {"group", "21", "22"}),
              join(R"({"group":")", char('a' + drawn), R"(","21":)", drawn, R"(,"22":60})"));

    restart();
    EXPECT_EQ(group("FTUE1"), drawn) << "before the configuration has come";
    // The test now has 1000 groups and isn't bound to new users by this change. A second draw
    // would very likely give another number, and would add a row.
    configure({experiment(60, "FTUE1", R"({"groups": 1000})")});
    EXPECT_EQ(group("FTUE1"), drawn);
    EXPECT_EQ(rows().size(), 1u);

    restart();
    // Switching the tests off hides the group but doesn't delete what was saved: the test can
    // still be found by its name.
    configure({}, false);
    EXPECT_EQ(group("FTUE1"), -1);
    EXPECT_TRUE(game.play([] { return app()->abTestManager->getTestByName("FTUE1") != nullptr; }));
}

TEST_F(ABTestManagerTest, TheServersLatestRowWinsAndAForcedGroupWinsOverAll) {
    const std::string player = game.play([] { return appData()->playerId(); });
    // Two answers for test 1, of which the later, 12, has to win. The 13 for test 2 loses to
    // groupForAll, although that is 0, so 0 must not be taken for "not set".
    addRow(player, 1, 11);
    addRow(player, 1, 12);
    addRow(player, 2, 13);
    configure({experiment(1, "known"), experiment(2, "forced", R"({"groupForAll": 0})")});
    EXPECT_EQ(group("known"), 12);
    EXPECT_EQ(group("forced"), 0);
    // Three rows were put in, so one has to be gone by now.
    EXPECT_EQ(rows().size(), 2u);
    EXPECT_THAT(game.device.telemetry->events("analytics"), testing::Contains("abtest").Times(1));
}

TEST_F(ABTestManagerTest, APlayerWhoChangesDuringTheQuestionIsAskedForToo) {
    addRow("second", 1, 9);
    int processed = 0;
    // Made outside the block below, because experiment() itself calls game.play().
    const Value test = experiment(1, "known");
    // The question goes out with an empty player id, and the id changes twice before the game runs
    // on. The listener is added first so that no round is missed. Group 9 exists just in the row
    // of "second", so it proves that the last player was asked for.
    game.play([&] {
        appData()->setPlayerId("");
        app()->abTestManager->onTestsProcessed.addListener(always([&] { ++processed; }));
        app()->abTestManager->setDataFromConfig(
            Value::record({{"enabled", true}, {"tests", Value::List{test}}}));
        appData()->setPlayerId("first");
        appData()->setPlayerId("second");
    });
    game.wait(1);
    EXPECT_EQ(processed, 2);
    EXPECT_EQ(group("known"), 9);
}

TEST_F(ABTestManagerTest, WithoutAnAnswerTheGroupIsSavedAndNoRowIsWritten) {
    // The backend is away only while the tests are configured. It is back before the restart, so
    // the empty table shows that no row was sent later either.
    game.device.backend->isUnreachable = true;
    configure({experiment(1, "known")});
    game.device.backend->isUnreachable = false;
    restart();
    EXPECT_GE(group("known"), 0);
    EXPECT_THAT(rows(), testing::IsEmpty());
}

TEST_F(ABTestManagerTest, NoConfigurationAndNoSavedLineStopsAStart) {
    // The name contains both separators of the saved text, "|" between fields and "$" between
    // tests. The 1e99 is too large for any integer type.
    const std::string odd = toJson(experiment(
        1, "a|b$c", R"({"groups": 1e99, "groupForAll": {}, "installTime": [], "payerType": "x"})"));
    for (const std::string& broken :
         {"7"s, R"("text")"s, "[[]]"s, R"({"enabled": true, "tests": {"id": 1}, "checkPoints": "x"})"s,
          join(R"({"enabled": true, "minAndroid": 1, "availableFromLevel": "x", "checkPoints": [1e99, {}],)",
               R"("tests": [[], 3, {"versionAndroid": 5, "startTime": {}},)", odd, ",", odd, "]}")}) {
        game.play([] {
            // Spoils the save as well, with empty fields, NaN and a number beyond the range of a
            // double. It has to be written out, since the restart kills the game.
            appData()->abTestData += "$|||||||$x|y|z|NaN|1e999||||$";
            appData()->write();
        });
        // The broken text is pasted in as raw JSON, so both configurations get it with its own
        // type: a number, a string, a list or a record.
        game.device.remoteValues->values["server"] =
            join(R"({"ab_test_config":)", broken, R"(,"adaptiveSystem_config":)", broken, "}");
        restart();
        game.wait(2);
        // Makes sure that the broken value did arrive, without which the survival of the start
        // would prove nothing.
        EXPECT_EQ(game.play([] { return RemoteConfigSlots::instance().ABTestConfig; }), *parseJson(broken));
        EXPECT_EQ(group("FTUE1"), -1) << broken;
    }
    EXPECT_EQ(rows().size(), 1u) << "the test that is listed twice";
}

TEST_F(ABTestManagerTest, AnOlderSavedLineIsFilledUp) {
    // The line has seven fields, and three are filled in at its end: -1, 0 and -1. With just two
    // fields it is still read, but the test counts as not enabled.
    game.play([] {
        EXPECT_EQ(ABOneTestData::fromSavedString("60|7,1160|FTUE1|1|1701432000001|true|1")->stringify(),
                  "60|7,1160|FTUE1|1|1701432000001|true|1|-1|0|-1");
        EXPECT_FALSE(ABOneTestData::fromSavedString("60|1160")->isTestEnabled());
    });
}

}  // namespace
}  // namespace game
