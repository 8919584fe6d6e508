/*
 * Checks how the server's record and the save are merged in a sync, field by field. Each test
 * starts with a synced player, changes the record, the save or both, syncs again and looks at the
 * two sides. Levels take the higher value, names follow a flag, days, sessions and gifts count
 * once, and segments are restored or worked out anew. The last tests feed in records of nonsense
 * and answers that hold no record, neither of which may change the player.
 */
#include "game/app/Config.h"
#include "game/cloud/player/CountryTierConverter.h"
#include "game/cloud/player/UserSegmentsManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/game/cloud/CloudPlayer.h"

namespace game::cloud {
namespace {

using testing::SizeIs;

class PlayerMergeTest : public testing::Test {
protected:
    // Every test begins with a player on the server, 30 diamonds and 2 bombs; the expected sums
    // build on that.
    PlayerMergeTest() { startAndSync(game); }

    UserSegmentsData segments() {
        return game.play([] { return UserSegmentsManager::getInstance()->userSegments(); });
    }

    TestGame game;
};

TEST_F(PlayerMergeTest, TheHigherLevelWins) {
    const struct {
        // The signal is for a level that comes down from the server, so there is none when the
        // device is ahead. In the last row the device stops at 12300 while the record keeps its
        // 12400.
        int there, here, thenThere, thenHere, signals;
    } cases[] = {{500, 450, 500, 500, 1}, {450, 500, 500, 500, 0}, {12400, 500, 12400, 12300, 1}};
    int signals = 0;
    game.play([&] { app()->cloudManager->maxDoneLevelUpdatedEvent.addListener(always([&] { ++signals; })); });
    for (const auto& row : cases) {
        changeOnServer(game, join(R"({"maxDoneLevel":)", row.there, "}"));
        game.play([&] { appData()->setMaxDoneLevel(row.here); });
        sync(game);
        EXPECT_EQ(playerOnServer(game)["maxDoneLevel"], row.thenThere);
        EXPECT_EQ(saved(game).maxDoneLevel(), row.thenHere);
        // Sets the counter back to zero for the next row while it is compared.
        EXPECT_EQ(std::exchange(signals, 0), row.signals);
    }
}

TEST_F(PlayerMergeTest, WhoHasComeFarOnAnotherPhoneIsToldOfNoNewBoosters) {
    const auto isTold = [this] {
        return game.play([] {
            return app()->timeBoostersManager->canShowAnnouncementDialog() ||
                   app()->timeBoostersManager->canShowTutorial();
        });
    };
    game.play([] { appData()->setMaxDoneLevel(20); });
    sync(game);
    EXPECT_TRUE(isTold());
    // The save falls back to 2 and gets its 20 from the server, as on another phone. The level is
    // the same as before, but this time it wasn't reached here, so nothing is announced.
    game.play([] { appData()->setMaxDoneLevel(2); });
    sync(game);
    EXPECT_EQ(saved(game).maxDoneLevel(), 20);
    EXPECT_FALSE(isTold());
}

TEST_F(PlayerMergeTest, ANameThatNeverArrivedGoesUpAndAnyOtherComesDown) {
    changeOnServer(game, R"({"nickname": "Wren"})");
    sync(game);
    EXPECT_EQ(saved(game).userName(), "Wren");
    changeOnServer(game, join(R"({"nickname": ")", std::string(300'000, 'a'), R"("})"));
    sync(game);
    // The name is cut to 40 characters on its way into the save, however long the record's is.
    EXPECT_EQ(saved(game).userName().size(), 40);
    game.play([] {
        appData()->setUserName("Robin");
        // This flag decides the direction: while it is false the device's name goes up, otherwise
        // the record's would replace Robin.
        appData()->wasUserNameSavedOnline = false;
    });
    sync(game);
    EXPECT_EQ(playerOnServer(game)["nickname"], "Robin");
    EXPECT_TRUE(saved(game).wasUserNameSavedOnline);
}

TEST_F(PlayerMergeTest, ADayAndASessionCountOnceAlsoWhenTheyBeganWithoutANetwork) {
    const Value before = playerOnServer(game);
    const Date yesterday = saved(game).playDate;
    game.device.backend->isUnreachable = true;
    // DAY is in milliseconds and goAway takes seconds.
    game.goAway(TimeUtils::DAY / 1000);
    game.wait(1);
    EXPECT_EQ(TimeUtils::getDaysBetween(yesterday, saved(game).playDate), 1);
    mendServer(game);
    sync(game);
    // The second sync must find the day and the session already counted; adding them again would
    // make it 2 more.
    sync(game);
    EXPECT_EQ(playerOnServer(game)["daysActive"], before["daysActive"].integer() + 1);
    EXPECT_EQ(playerOnServer(game)["sessionsCount"], before["sessionsCount"].integer() + 1);
    EXPECT_EQ(playerOnServer(game)["sessionsCount"], saved(game).savedSessionsCount);
}

TEST_F(PlayerMergeTest, AClockThatWasFarAheadStopsNoDayOfPlay) {
    const Date today = saved(game).playDate;
    const int days = playerOnServer(game)["daysActive"].integer();
    game.device.backend->isUnreachable = true;
    // The point in 400. makes the product a double: 400 days are about 34.6 billion milliseconds,
    // more than a 32-bit int holds.
    game.device.time->setNow(today.milliseconds + 400. * TimeUtils::DAY);
    game.play([] {
        appData()->lastPurchaseTime = TimeUtils::now().milliseconds;
        app()->cloudManager->sync();
    });
    game.killAndLaunch();
    game.device.time->setNow(today.milliseconds + TimeUtils::DAY);
    mendServer(game);
    waitUntilSynced(game);
    // The play date has to come back from the future. If it stayed 400 days ahead, no day until
    // then would count as a new one.
    EXPECT_EQ(TimeUtils::getDaysBetween(today, saved(game).playDate), 1);
    EXPECT_LE(saved(game).lastPurchaseTime, today.milliseconds + 2 * TimeUtils::DAY);
    game.goAway(TimeUtils::DAY / 1000);
    game.wait(UNTIL_QUIET);
    // The day after the clock was set right and the one after that both count, so at least 2 more
    // than before.
    EXPECT_GT(playerOnServer(game)["daysActive"].integer(), days + 1);
}

TEST_F(PlayerMergeTest, AGiftOfTheStudioIsGivenOnceHoweverLongItStaysInTheRecord) {
    changeOnServer(game, R"({"extraB1": 5})");
    // The write that would take the gift out of the record fails, so the next run reads the same 5
    // again. The save must remember them: 2 + 5 = 7, not 12.
    answerInstead(game, "PUT classes/Player", {500});
    sync(game);
    game.killAndLaunch();
    waitUntilSynced(game);
    mendServer(game);
    sync(game);
    EXPECT_EQ(saved(game).bomb1Count(), 7);
    changeOnServer(game, R"({"extraB1": 5})");
    sync(game);
    EXPECT_EQ(saved(game).bomb1Count(), 12) << "the same once more is a new gift";
}

TEST_F(PlayerMergeTest, AGiftThatTheStudioMakesDuringASyncComesWithTheNext) {
    changeOnServer(game, R"({"maxDoneLevel": -1})");  // so that there is something to write
    game.device.backend->interfere = [this, id = saved(game).playerId()](const auto& call) {
        if (call.is("PUT classes/Player"))
            game.device.backend->data.update("Player", id, Value::record({{"extraB1", 5}}));
        return std::nullopt;
    };
    sync(game);
    mendServer(game);
    sync(game);
    EXPECT_EQ(saved(game).bomb1Count(), 7);
}

TEST_F(PlayerMergeTest, SegmentsComeBackInOneSyncAndAPayerStaysOne) {
    // The tier in the record is kept, although US alone would give "usa". isPaid makes a payer,
    // for whom the segment is 0, and iOS together with this device makes both platforms.
    changeOnServer(game, R"({"isPaid": true, "iOS": true, "maxDoneLevel": 1200, "countryCode": "US",
                             "segments": {"level": 4, "lifetime": 7, "tier": "tier_5", "paid": 0}})");
    sync(game);
    const UserSegmentsData all{
        4, 7, "tier_5", "US", UserSegmentsData::PAID, UserSegmentsData::BOTH_PLATFORMS};
    EXPECT_EQ(toValue(segments()), toValue(all));
    EXPECT_EQ(playerOnServer(game)["segments"], toValue(all));
    EXPECT_TRUE(game.play([] { return Config::CONFIG().paid; }));

    // The whole segments value is replaced, so the tier is missing and is worked out from the
    // country, which is still US. The payer is known to the save and is written back over the
    // false.
    changeOnServer(game, R"({"isPaid": false, "segments": {"paid": -1}})");
    sync(game);
    EXPECT_EQ(playerOnServer(game)["isPaid"], true);
    EXPECT_EQ(playerOnServer(game)["segments"]["paid"], 0);
    EXPECT_EQ(segments().tier, "usa");
}

TEST_F(PlayerMergeTest, ARecordThatKnowsAllIsOnlyRead) {
    const auto writesOfASync = [&] {
        game.device.backend->requests.clear();
        sync(game);
        return game.device.backend->requestsLike("PUT classes/Player").size();
    };
    // Lets the game write what its start has left over, so that the next sync has nothing to tell.
    sync(game);
    EXPECT_EQ(writesOfASync(), 0);
    changeOnServer(game, R"({"maxDoneLevel": -1})");
    EXPECT_EQ(writesOfASync(), 1);
}

TEST_F(PlayerMergeTest, ANewBandIsToldOnce) {
    auto& requests = game.device.backend->requests;
    // 30 is the last level of band 1 and 31 the first of band 2. A new level within a band causes
    // no write; a new band does, without a sync being asked for.
    for (const auto& [level, band, updates] : {std::tuple(30, 1, 0), {31, 2, 1}, {31, 2, 0}, {1001, 4, 1}}) {
        requests.clear();
        game.play([level = level] { appData()->setMaxDoneLevel(level); });
        game.wait(0.5);
        EXPECT_EQ(segments().level, band);
        EXPECT_THAT(game.device.backend->requestsLike("PUT classes/Player"), SizeIs(updates)) << level;
    }
    sync(game);
    game.goAway(TimeUtils::daystoMs(8) / 1000);
    EXPECT_EQ(segments().lifetime, 4);
}

TEST(CountryTierConverterTest, KnowsItsCountries) {
    // Codes count as they are written: "us" in small letters is some other country, and no code
    // gives no tier.
    const char* cases[][2] = {{"US", "usa"},    {"us", "other"},  {"", ""},         {"GB", "tier_1"},
                              {"SG", "tier_2"}, {"ZW", "tier_3"}, {"PK", "tier_3"}, {"U ", "other"}};
    for (const auto& [code, tier] : cases)
        EXPECT_EQ(CountryTierConverter::convertCountryCodeToTier(code), tier);
}

TEST_F(PlayerMergeTest, ARecordOfNonsenseNeitherGivesNorTakesNorStopsAStart) {
    earn(game, 12);
    win(game, 3, 2, 500);
    const Value good = playerOnServer(game);
    for (const char* nonsense : {"null", R"("12")", R"("")", "-30", "1e18", "2000000000", "2.5", "[1, [2]]",
                                 R"({"paid": "x", "level": 1e18, "tier": 5, "bomb": []})"}) {
        SCOPED_TRACE(nonsense);
        Value player = good;
        // These may be missing from a good record. They are added so that the loop below fills
        // them with nonsense too.
        for (const char* absent : {"diamonds", "avatars", "leagueId", "appleUID", "fbId"}) player[absent] = 0;
        for (auto& [name, value] : player.members())
            if (name != "objectId") value = *parseJson(nonsense);
        // A negative number is a valid gift that takes bombs away, so -30 would rightly change the
        // count checked below.
        if (player["extraB1"] == -30) player["extraB1"] = 0;  // so the studio takes bombs back
        answerInstead(game, "GET classes/Player",
                      {200, toJson(Value::record({{"results", Value::List{player}}}))});
        game.killAndLaunch();
        waitUntilSynced(game);
        // 30 + 12, even where the record offers a whole number like 2000000000.
        EXPECT_EQ(saved(game).diamondCount, 42);
        EXPECT_EQ(saved(game).maxDoneLevel(), 3);
        EXPECT_EQ(saved(game).stars[2], 2);
        EXPECT_EQ(saved(game).bomb1Count(), 2);
        EXPECT_FALSE(saved(game).wasAnyPurchase);
        EXPECT_EQ(playerOnServer(game)["newDiamonds"], 42);
    }
}

TEST_F(PlayerMergeTest, AnAnswerThatIsNoRecordIsNotTakenForALostPlayer) {
    const std::string id = saved(game).playerId();
    // From no text at all to a row without an objectId. Taking one of these for a missing player
    // would make a new one and change the id.
    for (const char* body :
         {"", "{}", "[]", "<html>", R"({"results": 0})", R"({"results": [{"newDiamonds": 0}]})"}) {
        answerInstead(game, "GET classes/Player", {200, body});
        sync(game);
        EXPECT_EQ(saved(game).playerId(), id) << body;
        EXPECT_EQ(saved(game).diamondCount, 30) << body;
    }
}

}  // namespace
}  // namespace game::cloud
