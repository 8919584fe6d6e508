#include <gmock/gmock.h>

#include "core/Json.h"
#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/ErrorDescription.h"
#include "game/cloud/logs/ErrorHandler.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/adOffers/NoAdsDialog.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

// The standard library throws the same for both.
[[gnu::noinline]] int lookForAGift(const std::map<int, int>& gifts) { return gifts.at(1) + 1; }
[[gnu::noinline]] int lookForAFriend(const std::map<int, int>& friends) { return friends.at(2) + 2; }

class ErrorHandlerTest : public testing::Test {
protected:
    ErrorHandlerTest() { game.device.backend->isUnreachable = true; }

    /// The same line of code, so that the same text is the same error.
    void fail(const std::string& message) {
        game.play([&] { throw Error(message); });
        EXPECT_THAT(game.takeErrors(), SizeIs(1)) << "Developers hear of every one";
    }

    /// The records that wait for the server, which is never there.
    std::vector<std::string> waiting(const char* field = "message") {
        game.wait(0.1);
        std::vector<std::string> texts;
        game.play([&] {
            for (const Value& record : appData()->localErrorsVector) texts.push_back(record[field].text());
        });
        return texts;
    }

    /// What the crash reporter was told.
    const std::vector<std::string>& recorded() const { return game.device.crashes->recorded; }

    TestGame game;
};

TEST_F(ErrorHandlerTest, ReportsEachErrorOnce) {
    game.start();
    for (const char* message : {"one", "one", "two", "one"}) fail(message);
    EXPECT_THAT(recorded(), ElementsAre("one", "two"));
    EXPECT_THAT(waiting(), ElementsAre("one", "two"));
    EXPECT_THAT(waiting("name"), ElementsAre("Error", "Error"));
    EXPECT_THAT(waiting("version"), ElementsAre("1160", "1160"));
    EXPECT_THAT(waiting("description")[0], HasSubstr("sc=MainMenu"));
}

TEST_F(ErrorHandlerTest, ReportsAlsoWhatIsNoError) {
    game.start();
    game.play([] { throw 5; });
    EXPECT_THAT(game.takeErrors(), SizeIs(1));
    EXPECT_THAT(waiting(), ElementsAre("Something was thrown that is no error"));
}

TEST_F(ErrorHandlerTest, WhatReachesTheServerWaitsNoMore) {
    game.device.files->put(platform::Root::INSTALL, "settings.json",
                           R"({"backendUrl": "https://example.org/parse/", "backendApplicationId": "glow"})");
    std::vector<Value> received;
    game.device.http->server = [&](const platform::Request& request) -> std::optional<platform::Reply> {
        if (request.url != "https://example.org/parse/classes/Errors") return {};
        received.push_back(*parseJson(request.body));
        return platform::Reply{.status = 201, .body = "{}"};
    };
    game.start();
    game.play([] { appData()->setPlayerId("abc"); });
    fail("one");
    EXPECT_THAT(waiting(), IsEmpty());
    ASSERT_THAT(received, SizeIs(1));
    EXPECT_EQ(received[0]["message"].text(), "one");
    EXPECT_EQ(received[0]["platform"].integer(), 2);
    EXPECT_EQ(received[0]["playerId"]["objectId"].text(), "abc");
    EXPECT_EQ(received[0].find("errorId"), nullptr);
}

TEST_F(ErrorHandlerTest, AnErrorThatStillWaitsIsKnownInTheNextRun) {
    game.start();
    fail("one");
    waiting();
    game.killAndLaunch();
    game.waitForFirstScreen();
    fail("one");
    EXPECT_THAT(recorded(), IsEmpty());
    EXPECT_THAT(waiting(), ElementsAre("one"));
}

TEST_F(ErrorHandlerTest, KeepsTheLastTen) {
    game.start();
    for (int i = 0; i < 12; ++i) fail(toText(i));
    EXPECT_THAT(waiting(), ElementsAre("2", "3", "4", "5", "6", "7", "8", "9", "10", "11"));
}

TEST_F(ErrorHandlerTest, WhatFailsAgainWaitsAsItWasAndAmongTheLastTen) {
    game.start();
    game.play([] {
        AppData* data = appData();
        data->setPlayerId("abc");
        for (int id = 0; id < 12; ++id)
            data->localErrorsVector.push_back(
                Value::record({{"message", "old"}, {"errorId", id}, {"description", "there"}}));
        CloudLog::sendLocalErrorsToParseServer();
    });
    EXPECT_THAT(waiting("errorId"), ElementsAre("2", "3", "4", "5", "6", "7", "8", "9", "10", "11"));
    EXPECT_THAT(waiting("description"), testing::Each("there"));
}

TEST_F(ErrorHandlerTest, TellsErrorsOfLibrariesApartByWhereTheyHappened) {
    game.start();
    for (const auto look : {lookForAGift, lookForAFriend, lookForAGift})
        game.play([&] { EXPECT_FALSE(look({})); });
    EXPECT_THAT(game.takeErrors(), SizeIs(3));
    EXPECT_THAT(waiting("name"), ElementsAre("out_of_range", "out_of_range"));
}

TEST_F(ErrorHandlerTest, AnErrorWaitsForTheSavedState) {
    game.launch();
    fail("early");
    EXPECT_THAT(recorded(), IsEmpty());
    game.waitForFirstScreen();
    game.wait(1);
    EXPECT_THAT(recorded(), ElementsAre("early"));
    EXPECT_THAT(waiting("description"), ElementsAre("no app class instance"));
}

TEST_F(ErrorHandlerTest, DropsTheTouchesInProgress) {
    game.start();
    int ends = 0;
    game.play([&] {
        global<Display>()->stage()->touched().addListener(always([&](Object*, const Touch& touch) {
            if (touch.phase == TouchPhase::ENDED) ++ends;
        }));
        game.device.app->finger.dispatch({.phase = platform::FingerPhase::DOWN, .x = 5, .y = 5});
    });
    fail("one");
    game.play(
        [&] { game.device.app->finger.dispatch({.phase = platform::FingerPhase::UP, .x = 5, .y = 5}); });
    EXPECT_EQ(ends, 0);
}

TEST_F(ErrorHandlerTest, SendsTheCrashOfAnEarlierRunUnlessThatIsLongAgo) {
    constexpr double DAY = 24 * 3600 * 1000;
    for (const double days : {6, 8}) {
        TestGame next;
        next.device.backend->isUnreachable = true;
        next.device.crashes->pending = {next.device.time->now() - days * DAY, "SIGSEGV", "bad address",
                                        "at main"};
        next.start();
        next.play([&] {
            const auto& records = appData()->localErrorsVector;
            ASSERT_EQ(records.size(), days < 7 ? 1 : 0);
            if (records.empty()) return;
            EXPECT_EQ(records[0]["message"].text(), "NATIVE_CRASH");
            EXPECT_EQ(records[0]["stacktrace"].text(), "at main");
            EXPECT_EQ(records[0]["description"].text(), "bad address");
        });
    }
}

TEST_F(ErrorHandlerTest, TellsWhereThePlayerWas) {
    game.play([] { EXPECT_EQ(ErrorDescription::getErrorDescription(), "no app class instance"); });
    game.start();
    game.wait(1);
    game.play([&] {
        EXPECT_EQ(ErrorDescription::getErrorDescription(),
                  "sc=MainMenu\tmax=0\tpaid=false\tdevice=Winterglow phone");
    });
    game.startLevel(12);
    game.play([&] {
        Screen* screen = app()->screenManager->currentScreen;
        screen->addDialog(make<NoAdsDialog>());
        screen->addDialog(make<NoAdsDialog>());
        game.device.files->capacity = 1e8;
        EXPECT_THAT(
            ErrorDescription::getErrorDescription(),
            testing::MatchesRegex("sc=LevelScreen\tdialog=NoAdsDialog\tdialog=NoAdsDialog\tcurrLev=12\t"
                                  "max=11\tpaid=false\tleftMoves=[0-9]+\tdevice=.*\tlowSpace=[0-9]+"));
    });
}

}  // namespace
}  // namespace game
