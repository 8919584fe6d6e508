/*
 * Sends a player away for some hours and checks what lies in his belongings and on the map when he
 * returns. A configuration is published first, then bombsAfter or stayAway moves the time, and the
 * gift is counted apart from the dialog that shows it. Later tests end the program or publish
 * while it starts, to see that gift and configuration survive.
 */
#include "game/calendar/EventFacts.h"
#include "game/kit/texts/Language.h"
#include "tests/game/events/welcomeBack/WelcomeBackPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

/// Comes back to the map, and takes what is there.
int bombsAfter(TestGame& game, double hoursAway) {
    const int before = appData()->bomb1Count();
    stayAway(game, hoursAway);
    // Counted before the dialog is touched: the gift is credited on return, and the tap only
    // closes the show. Counting after it would hide a gift that depends on the tap.
    const int given = appData()->bomb1Count() - before;
    if (LevelPack::current()->isHaveActiveDialogs()) {
        game->waitFor(getText("season_btn_tap_to_claim"));
        EXPECT_TRUE(game->sees(getText("wellcome_back_title")));
        game->tap({768, 1500});
        game.wait(4);
    }
    EXPECT_FALSE(LevelPack::current()->isHaveActiveDialogs());
    return given;
}

MAP_TEST(WelcomeBackTest, TheFirstRangeThatFitsTheCalendarDaysIsGivenOnce) {
    playUpTo(27);
    configureWelcomeBack(game);
    enter();
    // Calendar days count, not spans of 24 hours. From noon, 59 hours end at 23:00 two days on and
    // give nothing; 49.5 hours more end at 00:30 three days on and give a bomb. Six days fit both
    // ranges and get the first, seven get the second, 31 are beyond it. The order matters, as each
    // absence starts where the last one ended.
    const std::pair<double, int> cases[] = {{59, 0},     {49.5, 1},   {0.2, 0},    {24, 0},
                                            {6 * 24, 1}, {7 * 24, 2}, {31 * 24, 0}};
    for (const auto& [hours, bombs] : cases) EXPECT_EQ(bombsAfter(game, hours), bombs) << hours;
}

MAP_TEST(WelcomeBackTest, OnlyThoseGetItForWhomItIsMeant) {
    playUpTo(27);
    appData()->wasAnyPurchase = true;
    enter();
    const std::pair<std::string_view, int> cases[] = {
        {R"({"payerType": 2})", 1},
        {R"({"payerType": 1})", 0},
        {R"({"payerType": 3})", 0},
        {R"({"enabled": false})", 0},
        {R"({"minAndroid": null})", 0},
        {R"({"ranges": [{"maxDays": 9, "gifts": [{"bonusName": "season_pass_coins", "count": 9}]}]})", 0},
    };
    for (const auto& [changes, bombs] : cases) {
        // The changes are laid over the whole sample each time, so a case does not inherit those
        // of the one before.
        configureWelcomeBack(game, changes);
        EXPECT_EQ(bombsAfter(game, 4 * 24), bombs) << changes;
    }
}

MAP_TEST(WelcomeBackTest, AllOfItIsShownAndGiven) {
    playUpTo(27);
    configureWelcomeBack(game);
    enter();
    const IAPItemData before = belongings();
    stayAway(game, 10 * 24);
    // Five diamonds, two bombs and a mitten. The nine season coins of the same range are left out
    // here, and the dialog shows three amounts as well.
    EXPECT_EQ(belongings() - before, (IAPItemData{5, 2, 0, 0, 1}));
    game->waitFor(getText("season_btn_tap_to_claim"));
    EXPECT_THAT(sightOf(global<Display>()->stage()), testing::HasSubstr("Welcome back! | 2 | 1 | 5"));
}

MAP_TEST(WelcomeBackTest, NoGiftTakesAnything) {
    playUpTo(27);
    enter();
    const IAPItemData before = belongings();
    // A count below one must neither take diamonds away nor open a dialog with nothing in it.
    for (const char* count : {"-5", "0", "null"}) {
        configureWelcomeBack(game, join(R"({"ranges": [{"maxDays": 9, "gifts": [)",
                                        R"({"bonusName": "diamonds", "count": )", count, "}]}]}"));
        stayAway(game, 4 * 24);
        EXPECT_EQ(belongings(), before) << count;
        EXPECT_FALSE(LevelPack::current()->isHaveActiveDialogs()) << count;
    }
}

MAP_TEST(WelcomeBackTest, CoinsOfTheSeasonAreForItsTimeOnly) {
    configureWelcomeBack(
        game, R"({"ranges": [{"maxDays": 9, "gifts": [{"bonusName": "season_pass_coins", "count": 9}]}]})");
    for (const bool isPassOn : {false, true}) {
        // The flag is captured by value, because the stored function outlives this round of the
        // loop. The size is then 0 without the pass and 1 with it.
        EventFacts::get().isPassOn = [isPassOn] { return isPassOn; };
        EXPECT_EQ(WelcomeBackManager::getInstance()->availableGifts().size(), isPassOn);
    }
}

MAP_TEST(WelcomeBackTest, ABrokenConfigurationIsReportedAndTheNextOneHolds) {
    playUpTo(27);
    enter();
    configureWelcomeBack(game, R"({"ranges": "all"})");
    EXPECT_FALSE(WelcomeBackManager::getInstance()->IsEventReady());
    EXPECT_THAT(game.takeErrors(), testing::SizeIs(1));
    configureWelcomeBack(game);
    EXPECT_EQ(bombsAfter(game, 4 * 24), 1);
}

TEST(WelcomeBackTest, ComesWithoutANetworkAndIsKeptByWhoEndsTheProgramAtOnce) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        playUpTo(27);
        configureWelcomeBack(game);
        game.goAway(0);
    });
    const int before = game.play([] { return appData()->bomb1Count(); });
    // The clock moves on while the player is away, so the next launch is the return after four
    // days.
    game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(4));
    for (int start = 0; start < 2; ++start) {
        game.wait(0.1);
        game.killAndLaunch();
        game.waitForFirstScreen();
        game.show<LevelPack>();
        game.wait(1);
        // The first start gives the bomb and is ended soon after; the second must find it saved
        // and give no other.
        EXPECT_EQ(game.play([] { return appData()->bomb1Count(); }), before + 1) << start;
    }
}

TEST(WelcomeBackTest, AConfigurationThatIsFasterThanTheStartIsKept) {
    TestGame game;
    for (const int payerType : {1, 2}) {  // a new player's start, and a later one
        if (payerType == 1)
            game.launch();
        else
            game.killAndLaunch();
        // The value arrives between launch and first screen. It differs in the two rounds, so the
        // second cannot pass with what the first has kept.
        game.device.remoteValues->values["welcome_back_config"] = join(R"({"payerType": )", payerType, "}");
        game.waitForFirstScreen();
        EXPECT_EQ(game.play([] { return WelcomeBackManager::getInstance()->config().payerType; }), payerType);
    }
}

MAP_TEST(WelcomeBackTest, RemindsOfEachRangeEvenWhileSwitchedOff) {
    configureWelcomeBack(game, R"({"enabled": false})");
    // The reminders come on the first day of each range, 3 and 5 days after leaving, hence two
    // days apart. The null range adds none.
    EXPECT_THAT(remindersOnLeaving(game),
                testing::ElementsAre("601 at 2023-12-04T12:00", "602 at 2023-12-06T12:00"));
}

}  // namespace
}  // namespace game
