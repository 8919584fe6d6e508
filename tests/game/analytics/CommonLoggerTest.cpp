#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/analytics/AppsFlyerLogger.h"
#include "game/analytics/CommonLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/Application.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/rewards/Bonus.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/events/common/SomeOwnLevels.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;

class CommonLoggerTest : public PlayTest {
protected:
    std::vector<std::string> events(std::string_view client = "analytics") {
        return game.device.telemetry->events(client);
    }
};

PLAY_TEST(CommonLoggerTest, EachServiceHearsOfThePlayerInItsOwnKeys) {
    // The revenue is cut after two decimals, not rounded: 19.999 is told as 19.99, where rounding
    // would give 20.
    appData()->totalRevenue = 19.999;
    appData()->setMaxDoneLevel(7);
    appData()->collectiblesLevels = {900};
    appData()->installDateTime = "2023-11-28T12:00:00.000Z";
    CommonLogger::logFortuneWheel();
    // The same event is read from both services. Attribution gets numbers for keys and analytics
    // gets names, so level 7 is "12" in one and "campaign_level" in the other.
    const Value numbered = told(game, "attribution", "fortune_wheel");
    const Value named = told(game, "analytics", "fortune_wheel");
    EXPECT_EQ(excerpt(numbered, {"2", "5", "6", "12", "14", "18", "21", "22"}),
              R"({"2":19.99,"5":3,"6":30,"12":7,"14":2147483647,"18":["candy"],"21":-1,"22":-1})");
    EXPECT_EQ(excerpt(named, {"total_revenue", "campaign_level", "active_events"}),
              R"({"total_revenue":19.99,"campaign_level":7,"active_events":["candy"]})");
    // The excerpts above look at a few keys. The totals catch a parameter that is added or lost
    // elsewhere, and have to be changed along with the set of parameters.
    EXPECT_EQ(numbered.members().size(), 21u);
    EXPECT_EQ(named.members().size(), 15u);
}

PLAY_TEST(CommonLoggerTest, EventsHaveTheirOwnParameters) {
    // The two levels differ so that the rows show which one an event takes: spending tells the
    // last played level, 11, and a used booster tells the current one, 12.
    appData()->levelNum = 12;
    app()->logHelper->lastPlayedLevel = 11;
    // Each row has the call, the event it should cause, and the parameters to look for. Some
    // values are changed on the way: rank 0 is told as 1, and "candyIcon" as "candy".
    const struct {
        std::function<void()> log;
        std::string_view name, parameters;
    } rows[] = {
        {[] { CommonLogger::logCompetitionEvent(120, 0, 7); }, "competition_event",
         R"({"score":120,"rank":1,"league":"bronze"})"},
        {[] { CommonLogger::logTutorial(-10); }, "tutorial", R"({"step_number":-10,"step_name":"levelMap"})"},
        {[] { CommonLogger::logCurrencySpend("candy", "levelMap", 5); }, "currency_spend",
         R"({"item_amount":5,"level":11,"type":1,"difficulty":"normal"})"},
        {[] {
             CommonLogger::parseAndLogStreakBoosters(std::array{18, 3});
         },
         "booster_used", R"({"level":12,"item_id":"color_bomb","music_box":true})"},
        {[] {
             grant({{"candyIcon", 2}}, {.location = "inLevel"});
         },
         "currency_earned", R"({"source":"inLevel","item_id":"candy","stage":-1})"},
        {[] {
             grant({{"bomb1", 1}}, {.location = "levelMap_push", .isAllCurrency = true});
         },
         "currency_earned", R"({"item_id":"bomb1"})"},
    };
    for (const auto& [log, name, parameters] : rows) {
        // Only the expected keys are compared, so an event may carry more. Comparing the JSON
        // texts also tells a number from a string of the same digits.
        log();
        const Value expected = *parseJson(parameters);
        for (const char* client : {"analytics", "attribution"})
            for (const auto& [key, value] : expected.members())
                EXPECT_EQ(toJson(told(game, client, name)[key]), toJson(value))
                    << client << " " << name << " " << key;
    }
}

PLAY_TEST(CommonLoggerTest, OnlyAttributionHearsOfALevelsBoostersAndStars) {
    start("level 20 moves 5 goals 1:99");
    EXPECT_EQ(excerpt(told(game, "analytics", "level_start"), {"level", "type"}), R"({"level":20,"type":1})");
    // Set after the start of the level, as these statistics belong to the level that is being
    // played.
    loc()->statistics.bomb2Used = 2;
    CommonLogger::logLevelUp(Value::record({{"score", 70}}), 3);
    const std::initializer_list<std::string_view> keys = {"score", "stars_earned", "bomb2", "booster_moves"};
    // A booster that wasn't used is sent as 0, so that "booster_moves" is there all the same.
    EXPECT_EQ(excerpt(told(game, "attribution", "level_up"), keys),
              R"({"score":70,"stars_earned":3,"bomb2":2,"booster_moves":0})");
    // Here null is what excerpt() gives for a key that the event lacks. The score alone is common
    // to both services.
    EXPECT_EQ(excerpt(told(game, "analytics", "level_up"), keys),
              R"({"score":70,"stars_earned":null,"bomb2":null,"booster_moves":null})");
}

PLAY_TEST(CommonLoggerTest, APurchaseTellsWhatThePlayerWillOwn) {
    const auto dataOf = [](const std::optional<std::vector<GiftData>>& contents) {
        return excerpt(*parseJson(CommonLogger::getPurchaseLogData(contents)), {"6", "10", "items_received"});
    };
    // The contents are added to what the player has now: 30 and 500 diamonds make 530, and 2 and 2
    // mittens make 4. The names list the bought amounts, not the sums.
    EXPECT_EQ(dataOf({{{"diamonds", 500}, {"mitten", 2}}}),
              R"({"6":530,"10":4,"items_received":["500_diamonds","2_mitten"]})");
    // An empty optional, not an empty list: the amounts stay as they are, and no items are named.
    EXPECT_EQ(dataOf({}), R"({"6":30,"10":2,"items_received":null})");
}

PLAY_TEST(CommonLoggerTest, ADuplicateOfTheCollectionEarnsCrowns) {
    // The logger takes the details of the treasure from this cache, so it is filled before the
    // gift is logged. An amount of 2 makes the treasure a duplicate.
    CollectionFeatureManager::getInstance()->logItemsCache = {{.order = 4, .rarity = 3, .amount = 2}};
    // Drops what the start of the game has sent, because ElementsAre wants exactly these two
    // events in this order.
    game.device.telemetry->sent.clear();
    logGifts({{"collection_item", 3}}, {.location = "collection_chest"});
    EXPECT_THAT(events(), ElementsAre("currency_earned", "ball_earned"));
}

PLAY_TEST(CommonLoggerTest, MilestonesArePassedOnceAndComeBare) {
    // Both kinds of bomb are used 11 times, 22 in all. The milestone of ten is passed with uses to
    // spare, and must still be told a single time.
    for (int use = 0; use < 11; ++use)
        for (const char* booster : {"bomb1", "bomb2"}) app()->logHelper->boosterUsed(booster);
    // Level 99 stands just below a milestone and must give no event of its own.
    for (const int level : {99, 100}) app()->logHelper->normalLevelWon(level);
    // The levels of both kinds of event are added up. With 9 here, the first win below makes ten
    // and sends the event, and the second makes eleven and sends nothing.
    appData()->buildEventCompletedLevelsCounter = 9;
    for (int win = 0; win < 2; ++win) {
        ++appData()->travelCompletedLevelsCounter;
        AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted();
    }
    for (const char* client : {"analytics", "attribution"}) {
        for (const char* name : {"10_bombs", "level100", "10_aggregated_special_levels_completed"}) {
            EXPECT_THAT(events(client), Contains(name).Times(1));
            // The event has come, but with no parameters at all, not even the common ones about
            // the player.
            EXPECT_TRUE(told(game, client, name).isNone());
        }
        EXPECT_THAT(events(client), Contains("level99").Times(0));
    }
}

PLAY_TEST(CommonLoggerTest, TheFunnelEndsWithTheNinthLevel) {
    // Level 8 is still told and level 9 no longer is, so the last event to be found is that of
    // level 8. Its "12" holds the player's level, which replaces the "mine" that the caller passed
    // under the same key.
    for (const int level : {8, 9}) {
        appData()->setMaxDoneLevel(level);
        AppsFlyerLogger::logOnLowLevelEvent("task_completed", Value::record({{"12", "mine"}}));
    }
    EXPECT_EQ(told(game, "attribution", "task_completed")["12"].text(), "8");
}

PLAY_TEST(CommonLoggerTest, PlacesAndModesFollowTheEventThatIsPlayed) {
    EXPECT_EQ(app()->logHelper->getLastLevelMode(), 1);
    // The event brings its own mode for the logs, and has to be there before the game is switched
    // to that mode.
    addEvent(withLevels({GameMode::EXPEDITION_EVENT}, [](OwnLevels& levels) {
        levels.loggedMode = []() -> int { return LevelModes::EXPEDITION_EVENT; };
    }));
    GameMode::set(GameMode::EXPEDITION_EVENT);
    EXPECT_EQ(app()->logHelper->getDetailedLogTypeByLevelMode(), "expeditionFrozen");
    EXPECT_EQ(AppsFlyerLocation::defineBoosterShopLocation(), "inLevel_boosterShop") << "without a board";
    // Both placements are asked for in the same mode. The dialog before a defeat is named after
    // the expedition, while the wheel keeps the "inLevel" name.
    EXPECT_EQ(AppsFlyerLocation::locationByRewardedAdsPlacement("pre_defeat_dialog"), "expedition_predefeat");
    EXPECT_EQ(AppsFlyerLocation::locationByRewardedAdsPlacement("fortune_wheel"), "inLevel_predefeat");
    EXPECT_EQ(AppsFlyerLocation::locationForInAppPurcheses(false), "expedition_purchase");
    GameMode::set(GameMode::NORMAL);
    EXPECT_EQ(app()->logHelper->getAliasByLevelMode(), 17) << "as it last was";
}

TEST(FirstEventsTest, SomeComeOnceForAnInstallAndSomeOnceInARun) {
    TestGame game;
    // The first round is a fresh install and the second a relaunch of it. `firsts` is both the
    // choice of launch and the number of first opens to expect.
    for (const int firsts : {1, 0}) {
        firsts ? game.launch() : game.killAndLaunch();
        game.waitForFirstScreen();
        game.wait(2);
        // Both loggers are called by hand, in addition to whatever the start has logged. One login
        // in each round shows that repeats within a run are dropped and that a relaunch allows it
        // again.
        game.play(CommonLogger::logLogin);
        game.play(CommonLogger::logPlayerCreatedOpen);
        // The counts are for this round alone: a first open from the round before would otherwise
        // break the 0 of the second.
        const auto events = game.device.telemetry->events("attribution");
        EXPECT_THAT(events, Contains("first_open_before_player_id").Times(firsts));
        EXPECT_THAT(events, Contains("first_open").Times(firsts));
        EXPECT_THAT(events, Contains("login").Times(1));
    }
}

}  // namespace
}  // namespace game
