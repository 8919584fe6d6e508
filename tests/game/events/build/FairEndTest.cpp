/*
 * Plays the end of a build event in a whole game, on a fake device whose clock, shop, files and
 * server the tests control. A test usually begins an event, mends some of it, marks the other
 * dialogs as seen and moves the clock past the end; then it looks at which dialog, icon or event
 * comes next. Code that touches the game's state runs inside play or playThrough, or in the body
 * of a MAP_TEST, while launches and answers to the payment prompt come from outside. Several tests
 * publish a following event, which has to wait until the player is done with the last one.
 */
#include "game/events/common/LivesShop.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/events/build/FairPlayer.h"

/// The end of an event, and more time for money.
namespace game {
namespace {

// After the farewell is over and more days are declined, the offer's icon takes the place of the
// event's. Buying through it must bring the event back, and it must stay back over further
// launches.
TEST(FairEndTest, SaysFarewellOnceAndReturnsForMoney) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        endTheFair(game);
        declineMoreDays(game);
        EXPECT_TRUE(hasIcon(game, "buildExtension") && !hasIcon(game, "buildEvent"));
        game->tap("buildExtension");
        waitForDialog<BuildEventExtensionDialog>(game);
        game->tap("$2.99");
    });
    game.wait(0.1);
    game.device.prompt->answer("Buy");
    game.wait(2.5);
    // The purchase is reported again before each new launch. If it were granted a second time, the
    // next turn would find about 144 hours instead of 72.
    for (int start = 0; start < 3; ++start) {
        game.play([&] {
            EXPECT_TRUE(buildManager()->canShowBuildEventIcon());
            // The difference divided by an hour gives hours. One hour of tolerance covers the time
            // that passes during the launches.
            EXPECT_NEAR((buildManager()->window().end() - serverTime()) / 1h, 72, 1);
            EXPECT_EQ(buildManager()->eventData().extensionMultiplier, 3);
            EXPECT_FALSE(theBuildExtension()->isOffered());
            EXPECT_FALSE(buildManager()->canShowWelcomeDialog()) << "so soon after the offer";
        });
        game.device.shop->reportUnfinished();
        game.killAndLaunch();
        game.waitForFirstScreen();
        game.wait(1);
    }
}

/// The next one has been published meanwhile.
MAP_TEST(FairEndTest, WhoIsOnTheMapAsItEndsFindsTheNextOneThere) {
    beginBuildEvent(game, "build");
    mend(2, 5);
    // With the welcome and an offer already seen, the dialogs awaited below are those that the end
    // itself brings.
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    game.show<LevelPack>();
    game.wait(2);
    const Date end = buildManager()->window().end();
    // The next event is a copy of the present one under another name, so it needs no content of
    // its own. It starts at the very moment the last one ends, leaving no gap in which nothing
    // would be on.
    Value next = toValue(buildManager()->config());
    next["name"] = "egg_meadow";
    next["startTime"] = toDateText(end);
    next["endTime"] = toDateText(end + days(14));
    publish(game, "build_event_config", next);
    game.device.time->setNow((end + 1h).milliseconds);
    // Nobody leaves the map here, so the change has to be noticed on the open screen. First comes
    // the offer of more days, then the greeting, and when both are closed the next event must be
    // in play with its icon.
    buildManager()->refreshEventDataFromConfig();
    waitForDialog<BuildEventExtensionDialog>(game);
    game->pressBack();
    waitForDialog<BuildGreeting>(game);
    game->pressBack();
    game.wait(2);
    EXPECT_EQ(buildManager()->config().name, "egg_meadow");
    EXPECT_TRUE(hasIcon(game, "buildEvent"));
}

/// By then he has looked at it long enough.
MAP_TEST(FairEndTest, ThanksAndGoesAnHourAfterTheLastThingIsMended) {
    beginBuildEvent(game, "build");
    // Leaves exactly one upgrade, and coins enough for it, so that the purchase below is the one
    // that completes the event.
    mend(buildManager()->content().totalUpgrades() - 1, 1000);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    ASSERT_TRUE(buildPurse()->buy(buildManager()->upgrades().next()->id)->isLast);
    const Date done = serverTime();
    // One minute on each side of the hour. The map is opened anew each time, as the icon and the
    // farewell are decided for the screen that is shown.
    for (const auto& [wait, isOver] : {std::pair{59min, false}, {61min, true}}) {
        game.device.time->setNow((done + wait).milliseconds);
        game.show<LevelPack>();
        game.wait(3);
        EXPECT_EQ(hasIcon(game, "buildEvent"), !isOver);
        EXPECT_EQ(openDialog<BuildGreeting>() != nullptr, isOver);
    }
}

/// Neither moves nor lives: nothing could be bought with what they win.
MAP_TEST(FairEndTest, WhoIsThereAsItEndsIsSoldNothingMore) {
    beginBuildEvent(game, "build");
    mend(2, 5);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    // Eleven days on, the event is over for this player. The tests jump between the two times, and
    // the diamonds are fixed at 100 so that a sale would show in the last check.
    const double last = game.device.time->now(), end = last + TimeUtils::daystoMs(11);
    const int diamonds = appData()->diamondCount = 100;
    // Going back in time isn't enough: the farewell of the previous turn has been seen, and it
    // must be forgotten for the next one to appear.
    const auto goBack = [&] {
        game.device.time->setNow(last);
        buildManager()->eventData().isFarewellShowed = false;
    };
    // The event ends either before the moves run out, and then no moves are offered at all, or
    // while the offer is open, and then tapping it leads to defeat instead of a sale. Trying again
    // brings the farewell in both cases.
    for (const bool isOffered : {false, true}) {
        goBack();
        playNextLevel(game);
        if (!isOffered) game.device.time->setNow(end);
        runOutOfMoves(game);
        if (isOffered) {
            waitForDialog<PreDefeatDialog>(game);
            game.device.time->setNow(end);
            game->tap(getText("play_on_for"));
        }
        waitForDialog<DefeatDialog>(game);
        game->tap(getText("retry_complete_dialog"));
        waitForDialog<BuildGreeting>(game);
    }
    // Now the same with lives. They are used up first, so that the shop has something to refill,
    // and the event ends while the shop is open.
    goBack();
    while (buildManager()->lives()->reserve()) buildManager()->lives()->onLost();
    game.show<BuildEventLocationScreen>();
    game->tap("lives");
    waitForDialog<LivesShop>(game);
    game.device.time->setNow(end);
    game->tap("refill");
    game.wait(1);
    // The tap closes the shop and takes nothing. The amount is compared with the one from the
    // beginning, so it also covers the moves in the loop above.
    EXPECT_FALSE(openDialog<LivesShop>());
    EXPECT_EQ(appData()->diamondCount, diamonds);
}

/// The level after which it is enough may even end later than the event.
MAP_TEST(FairEndTest, WhatHeHasEarnedStillMendsWhatItIsEnoughFor) {
    beginBuildEvent(game, "build");
    mend(2);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    const int next = buildManager()->upgrades().next()->id;
    // Three coins short, which is just what the three hats bring.
    buildManager()->eventData().currencyCount = buildManager()->upgrades().priceOf(next) - 3;
    playNextLevel(game);
    game.device.time->setNow((buildManager()->window().end() + 1h).milliseconds);
    // At the end of the event what counts is whether his coins can still mend something. Before
    // the hats they are three short; after them the price is met.
    EXPECT_FALSE(PreDefeatDialog::isWorthIt());
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    EXPECT_TRUE(PreDefeatDialog::isWorthIt());
    game->pressBack();
    waitUntil(game, buildPlace, "The location");
    // Ten seconds are given for the farewell to appear, which it must not do while there is
    // something he can pay for. It comes once the thing has been bought.
    game.wait(10);
    EXPECT_FALSE(openDialog<BuildGreeting>());
    EXPECT_FALSE(hasIcon(game, "TwoDisplaysButton play")) << "It would lead to the farewell";
    EXPECT_FALSE(hasIcon(game, "TwoDisplaysButton photo")) << "It would wait for ever";
    buyNext(game);
    EXPECT_EQ(buildManager()->upgrades().count(), 3);
    waitForDialog<BuildGreeting>(game);
}

/// He has taken three lights as the moves run out, and the event is over.
MAP_TEST(FairEndTest, SellsMovesOnlyForWhatTheyMend) {
    beginBuildEvent(game, "build");
    mend(2);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    const BuildEventUpgradeObjectsConfig& next = *buildManager()->upgrades().next();
    // The next thing is in its first state, so its two remaining purchases are the second and the
    // third state.
    const int price = next.rules(2).cost, both = price + next.rules(3).cost;
    const Date day = serverTime(), end = buildManager()->window().end();
    // The three lights are added to the coins. With price - 4 he ends one short, so moves are
    // worth nothing; with price - 3 they pay for the next state. With price he can buy it anyway,
    // and three more don't reach the one after; with both - 3 they do.
    for (const auto& [coins, isSold] :
         {std::pair{price - 4, false}, {price - 3, true}, {price, false}, {both - 3, true}}) {
        SCOPED_TRACE(coins);
        // Each turn ends after the event, so the day, the farewell and the coins are set again
        // before the next level.
        game.device.time->setNow(day.milliseconds);
        buildManager()->eventData().isFarewellShowed = false;
        buildManager()->eventData().currencyCount = coins;
        playNextLevel(game, "6:99", 1);
        game.device.time->setNow((end + 1h).milliseconds);
        takeThreeHats(game);
        // Either dialog ends the wait, so a wrong choice fails at the check below and not by
        // running out of time.
        waitUntil(game, [] { return openDialog<PreDefeatDialog>() || openDialog<DefeatDialog>(); });
        EXPECT_EQ(openDialog<PreDefeatDialog>() != nullptr, isSold);
    }
}

/// They were damaged here, and the server has no others, though its list still has the event.
TEST(FairEndTest, TheNextOneDoesntWaitForEverForPicturesOfTheLast) {
    TestGame game;
    game.start();
    Date end;
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(2, 5);
        end = buildManager()->window().end();
        Value next = toValue(buildManager()->config());
        next["name"] = "egg_meadow";
        next["startTime"] = toDateText(end);
        next["endTime"] = toDateText(end + days(14));
        publish(game, "build_event_config", next);
        // The pictures go from the disk here and the launch below starts the program afresh, so
        // they would have to be loaded again.
        global<platform::Files>()->remove("assetbundles/decor_event/winter_fair");
    });
    // Paths that name the last event get a 404; for others nothing is returned, and the fake
    // server answers as usual.
    game.device.backend->interfere = [](const platform::FakeBackend::Call& call) {
        const bool isGone = call.path.find("winter_fair") != std::string::npos;
        return isGone ? std::optional(platform::Reply{404}) : std::nullopt;
    };
    game.killAndLaunch();
    game.waitForFirstScreen();
    // A day after the end the last event still holds its place, although it can't be shown. By the
    // fourth day the next one must have taken over.
    for (const auto& [day, name] : {std::pair{1, "winter_fair"}, {4, "egg_meadow"}}) {
        game.device.time->setNow((end + days(day)).milliseconds);
        game.goAway(1);
        game.playThrough([&] {
            game.show<LevelPack>();
            game.wait(20);
            EXPECT_EQ(buildManager()->config().name, name);
        });
        game.takeErrors();
    }
}

// The tap has begun the way to the location, and a tenth of a second later it is still under way.
// A new event that came into play at this moment would change the content under the screen being
// opened, so the place must open with the old one.
MAP_TEST(FairEndTest, TheNextOneWaitsWhileTheCurtainClosesOnTheWayToTheLast) {
    beginBuildEvent(game, "build");
    mend(2, 5);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    game.show<LevelPack>();
    game.wait(1);
    game->tap("buildEvent");
    game.wait(0.1);
    game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(40));
    beginBuildEvent(game, "pumpkin_yard", 3);
    EXPECT_TRUE(buildPlace());
    EXPECT_EQ(buildManager()->config().name, "winter_fair");
}

/// The program may end right after it.
TEST(FairEndTest, WhatThePlayerHasSeenIsSavedAtOnce) {
    TestGame game;
    game.start();
    game.playThrough([&] { endTheFair(game); });
    game.wait(2);
    // Nothing here asks for a save, and the program is killed a tenth of a second later. The flag
    // can survive only if setting it leads to a save by itself.
    game.play([] { buildManager()->setFarewellShowed(); });
    game.wait(0.1);
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_TRUE(game.play([] { return buildManager()->eventData().isFarewellShowed; }));
}

/// Half mended, with everything else seen.
void comeToTheLastHours(TestGame& game, const std::string& kind) {
    beginBuildEvent(game, kind);
    mend(2, 5);
    // Ten hours before the published end, which is within the last two days in which more days are
    // offered.
    game.device.time->setNow(buildManager()->config().endTime.milliseconds - 10 * TimeUtils::HOUR);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
}

/// An offer that ran out after the last event doesn't close this one. What is bought comes day by day.
TEST(FairEndTest, SellsMoreDaysInTheLastHours) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        comeToTheLastHours(game, "card");
        // An offer begun thirty days ago is long over. It must count as belonging to an earlier
        // event, or the dialog awaited below wouldn't open.
        BuildEventExtensionManager::saved().offerStartDate = (serverTime() - days(30)).milliseconds;
        game.show<LevelPack>();
        waitForDialog<BuildEventExtensionDialog>(game);
        game.wait(3);
        EXPECT_TRUE(hasIcon(game, "buildExtension"));
        game->tap("$2.99");
    });
    game.wait(0.1);
    game.device.prompt->answer("Buy");
    game.playThrough([&] {
        // Ten hours are left and 72 are added, so 82 remain, which is shown as 4 days. The text
        // climbs there through 2 and 3, and each step has two seconds to appear.
        for (const char* time : {"2 days", "3 days", "4 days"}) game->waitFor(time, 2);
        EXPECT_FALSE(hasIcon(game, "buildExtension"));
        EXPECT_TRUE(game->sees("x3")) << "at the event's own icon";
    });
}

/// The receipt may come when the other class is in play.
TEST(FairEndTest, MoreDaysAreForTheEventTheyWereBoughtFor) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "card");
        // Taken while the card event is in play, this says which event the purchase is for. It is
        // handed over after the other class has come into play, and the days must still go to the
        // card event.
        const Value house = BuildEventExtensionManager::extendedEvent();
        beginBuildEvent(game, "build");
        EXPECT_FALSE(buildManager()->config().isCard());
        theBuildExtension()->extend(BuildEventExtensionData::usual(), house);
        EXPECT_GT(CardEventDataProvider::getInstance()->saved.data.extensionTime, 0);
        EXPECT_EQ(DecorEventDataProvider::getInstance()->saved.data.extensionTime, 0);
    });
}

TEST(FairEndTest, WhoHasLookedAtTheOfferIsNotAskedAgain) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        comeToTheLastHours(game, "build");
        // Opened and closed by hand, the dialog counts as seen. The map then no longer opens it by
        // itself, but the icon stays, so the offer can still be found.
        game.open<BuildEventExtensionDialog>();
        game->pressBack();
        game.wait(1);
        game.show<LevelPack>();
        game.wait(3);
        EXPECT_TRUE(hasIcon(game, "buildExtension"));
        EXPECT_FALSE(openDialog<BuildEventExtensionDialog>());
    });
}

/// Some seasons follow each other without a day between them, and some follow the house. Who comes on the
/// last day is promised three, and others pay for as many.
TEST(FairEndTest, TheNextFairWaitsForDaysThatAreHis) {
    // Four cases. The next event is of the decor class, so it follows one of its own class or one
    // of the other, and the extra days are either paid for or promised by the late start.
    for (const char* kind : {"build", "card"})
        for (const bool isPaid : {true, false}) {
            SCOPED_TRACE(join(kind, isPaid ? " paid" : ""));
            TestGame game;
            cloud::startAndSync(game);
            // Sets the clock and lets the game choose again which event is in play, so each check
            // asks for a decision at its own time.
            const auto nameAt = [&](double time) {
                game.device.time->setNow(time);
                return game.play([] {
                    buildManager()->refreshEventDataFromConfig();
                    return buildManager()->config().name;
                });
            };
            double end = 0;
            std::string first;
            BuildEventSavedData onTablet;
            game.playThrough([&] {
                beginBuildEvent(game, kind);
                first = buildManager()->config().name;
                end = buildManager()->config().endTime.milliseconds;
                // One hour before the end plus 72 hours gives 71 hours after it. Bought days reach
                // about 72. Both cover the check at 48 hours and are over by the one at 96.
                if (!isPaid) game.device.time->setNow(end - TimeUtils::HOUR);
                mend(2, 5);
                if (isPaid)
                    theBuildExtension()->extend(BuildEventExtensionData::usual(),
                                                BuildEventExtensionManager::extendedEvent());
                Value next = toValue(buildManager()->config());
                next["name"] = "egg_meadow";
                next["eventClass"] = "decor";
                next["startTime"] = toDateText({end});
                next["endTime"] = toDateText({end + 14 * TimeUtils::DAY});
                publish(game, "build_event_config", next);
                // The state of a second device on which the next event has already begun. Joining
                // it must not push out the event that still has days here.
                onTablet.config = BuildEventConfig::read(next).value();
                onTablet.data.isEventStarted = true;
            });
            EXPECT_EQ(nameAt(end + 2 * TimeUtils::DAY), first);
            game.play([&] { buildManager()->inPlay()->join(onTablet, serverTime()); });
            EXPECT_EQ(nameAt(end + 2 * TimeUtils::DAY), first) << "He has begun the next one elsewhere";
            // After a new installation the bought or promised days are known from the cloud alone,
            // so they must have been synced before.
            cloud::sync(game);
            game.reinstallAndLaunch();
            cloud::waitUntilSynced(game);
            EXPECT_EQ(nameAt(end + 2 * TimeUtils::DAY), first) << "on a new phone";
            // The days are over by now, but the event keeps its place until the farewell is marked
            // as shown.
            EXPECT_EQ(nameAt(end + 4 * TimeUtils::DAY), first) << "It hasn't said farewell";
            game.play([] { buildManager()->setFarewellShowed(); });
            EXPECT_EQ(nameAt(end + 4 * TimeUtils::DAY), "egg_meadow");
        }
}

/// Since he has been away, the device's clock counts until the server has answered.
TEST(FairEndTest, DaysBeginWhenTheyAreBoughtWhateverTheDeviceSays) {
    TestGame game;
    // The server is five days behind the device. The first sync lets the game learn this
    // difference.
    game.device.backend->clockAheadMilliseconds = -days(5).count();
    cloud::startAndSync(game);
    game.playThrough([&] { beginBuildEvent(game, "build"); });
    game.device.backend->isUnreachable = true;
    game.goAway(1);
    game.play([] {
        buildManager()->setEventStart();
        theBuildExtension()->extend(BuildEventExtensionData::usual(),
                                    BuildEventExtensionManager::extendedEvent());
        // While the server can't be reached, serverTime() follows the device and is about five
        // days too far on. The purchase must carry the server's time all the same; four days leave
        // some margin.
        EXPECT_LT(buildManager()->eventData().extensionPurchaseDate, serverTime() - days(4));
    });
}

/// The phone reminds by its own clock, which is five days ahead here.
TEST(FairEndTest, RemindersComeWhenTheDeviceSaysSo) {
    TestGame game;
    game.device.backend->clockAheadMilliseconds = -days(5).count();
    cloud::startAndSync(game);
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(0);
        // A life that is reserved and then lost is one life spent, which gives the game something
        // to remind him of.
        buildManager()->lives()->reserve();
        buildManager()->lives()->onLost();
        // The text stops within the minutes, so anything from 14:00 to 14:09 fits and the time
        // spent in the steps above doesn't matter.
        EXPECT_THAT(remindersOnLeaving(game),
                    testing::Contains(testing::StartsWith("450 at 2023-12-01T14:0")));
    });
}

}  // namespace
}  // namespace game
