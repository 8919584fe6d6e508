/*
 * Plays the travel event as a player meets it, from the welcome on the map through the levels of a
 * place to the present, and then the harder ways: lost lives, adverts, ended programs, wrong
 * clocks and spoiled configurations. Helpers such as playUpTo, publishJourney and openPlace bring
 * the game into a state, and a TravelStay names the visit that progress belongs to. The tests then
 * act by taps or straight through journey(), which answers for offers, levels and lives. Screens
 * and dialogs come with a delay, so a wait has to stand between an action and the check that reads
 * its result.
 */
#include "game/events/common/LivesShop.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "game/kit/sound/DownloadedMusic.h"
#include "tests/game/events/travel/TravelPlayer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

using testing::ElementsAre;

// ---- the whole way, as players get it

/// On a Monday in March a country, on Thursday the next; in November a hill.
TEST(TravelTest, LeadsThroughPlacesByTouches) {
    std::vector<std::string> codes;
    for (const char* date : {"2026-03-02T20:00Z", "2026-03-05T20:00Z", "2026-11-24T20:00Z"}) {
        // A new game for each date, so that no progress or welcome from the former place is
        // carried over. The clock is set before the start, so the program already wakes up on that
        // date.
        TestGame game;
        game.useLiveConfiguration();
        game.device.time->setNow(parseDateText(date).milliseconds);
        game.start();
        game.playThrough([&] {
            playUpTo(40);
            haveJustSeenAnOffer();
            game.show<LevelPack>();
            // Other dialogs may stand before the welcome, so the loop closes the topmost one at a
            // time, and shows the map again once none is open. The limit of nine keeps a welcome
            // that fails to come from hanging the test: the wait below then reports it.
            for (int others = 0; others < 9 && !openDialog<TravelEventWelcomeDialog>(); ++others) {
                game.wait(2);
                if (openDialog<TravelEventWelcomeDialog>()) break;
                const auto& open = LevelPack::current()->dialogs();
                if (open.empty())
                    game.show<LevelPack>();  // three are enough for one visit
                else
                    open.back()->forceClose();
            }
            waitForDialog<TravelEventWelcomeDialog>(game);
            game->tap(getText("play_button"));
            waitUntil(game, currentPlace, "The place");
            codes.push_back(journey()->stay()->code);
            // Read before the first level, so the comparison after the present covers whatever the
            // five levels and the present bring together.
            const int before = diamonds();
            for (int level = 1; level <= 5; ++level) {
                game.wait(5);
                winNext(game);
                game->tap(getText("next_story"));
                waitUntil(game, currentPlace, "The place");
            }
            takePresent(game);
            waitForDialog<TravelEventPostcardDialog>(game);
            EXPECT_GT(diamonds(), before);
            game->pressBack();
            game.wait(2);
            goToMap(game);
            EXPECT_EQ(journey()->lives()->count(), 3) << "A won level costs none";
        });
    }
    EXPECT_THAT(codes, ElementsAre("DEU", "MEX", "GRH_2"));
}

TEST(TravelTest, ALostLevelCostsALifeAndDiamondsBringAllBack) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        game.show<TravelEventScreen>(openPlace(game, "GBR"));
        game.wait(2);
        loseNext(game);
        EXPECT_EQ(journey()->lives()->count(), 2);
        // The first defeat has left two lives. Each round retries, waits until the level is there
        // and the old defeat dialog is gone, and loses again, so the count goes from 2 to 1 and
        // then to 0. Without that wait the old dialog could be taken for the new one.
        for (int left = 1; left >= 0; --left) {
            game->tap(getText("retry_complete_dialog"));
            waitUntil(
                game, [] { return loc() && !openDialog<DefeatDialog>(); }, "The level");
            game.settle();
            game.play([] { loc()->defeat(); });
            waitForDialog<DefeatDialog>(game);
            EXPECT_EQ(journey()->lives()->count(), left);
        }
        // With no life left the same button leads to the shop instead of a level.
        game->tap(getText("retry_complete_dialog"));
        waitForDialog<LivesShop>(game);
        game->tap("lives");  // it lies above, and opens no second one
        game.wait(1);
        // The price is five diamonds for the whole refill, from 0 lives to 3, and not five for
        // each life.
        const int before = diamonds();
        game->tap("refill");
        game.wait(2);
        EXPECT_EQ(diamonds(), before - 5);
        EXPECT_EQ(journey()->lives()->count(), 3);
        game->pressBack();
        game.wait(1);
        game->tap(getText("retry_complete_dialog"));
        // The life goes when the level begins: nobody has lost here, yet 3 has become 2.
        waitUntil(game, [] { return journey()->lives()->count() == 2; });
    });
}

TEST(TravelTest, AnAdvertPassesALevelOnce) {
    TestGame game;
    game.hasAdverts = true;
    game.start();
    game.playThrough([&] {
        allowAdverts();
        const TravelStay stay = openPlace(game, "EGY");
        winLevels(stay, 2);
        game.show<TravelEventScreen>(stay);
        game.wait(4);
        // The first advert fails and must leave the two won levels as they are; the second is
        // watched and makes them three. The failed one must not use up the only skip, or the
        // second round would find no button.
        for (const bool isWatched : {false, true}) {
            game->tap("skip");
            waitForDialog<TravelEventSkipLevelDialog>(game);
            EXPECT_EQ(sightOf(openDialog<TravelEventSkipLevelDialog>()->content()),
                      join(getText("rewarded_ads_title"), " | ", getText("travel_skiplevel_descr"), " | ",
                           getText("watch_word")));
            game->tap(getText("watch_word"));
            game.wait(1);
            endAdvert(game, isWatched ? "Reward" : "Fail");
            game.wait(3);
            EXPECT_EQ(levelsDone(stay), isWatched ? 3 : 2);
            while (openDialog<Dialog>()) game->pressBack(), game.wait(1);
        }
        waitUntil(game, currentPlace, "The place");
        game.wait(4);
        // The skip is spent for this stay, so level 4 has to be played. Both the rule and the
        // screen are asked, since the button could outlive the permission. Passing a level by
        // advert costs no life either.
        EXPECT_FALSE(journey()->canSkip(stay, 4));
        EXPECT_EQ(game->tree().find(" skip\n"), std::string::npos);
        EXPECT_EQ(journey()->lives()->count(), 3);
    });
}

// ---- the program is ended

TEST(TravelTest, EndedAtAnySaveItGivesEverythingOnce) {
    // Four levels are won beforehand, so the part that is played holds the last win and what it
    // brings.
    killedAtEachSave(
        {.prepare = [](TestGame& game) { winLevels(openPlace(game, "USA"), 4); },
         .play =
             [](TestGame& game) {
                 const TravelStay stay = openPlace(game, "USA");
                 game.show<TravelEventScreen>(stay);
                 // The steps may start from either state. If the fifth level is already counted,
                 // there is nothing to win, and opening the place and waiting has to be enough to
                 // bring what is still owed.
                 if (levelsDone(stay) == 4) {
                     game.wait(4);
                     winNext(game);
                     game->tap(getText("next_story"));
                     waitUntil(game, currentPlace, "The place");
                 }
                 game.wait(8);
                 goToMap(game);
             }},
        [] {
            const TravelStay stay = journey()->offered().at(0);
            // Levels, diamonds and bombs are compared together: a reward that was lost or given
            // twice shows even where the number of levels is right.
            return Value::record(
                {{"levels", levelsDone(stay)}, {"diamonds", diamonds()}, {"bombs", appData()->bomb1Count()}});
        });
}

TEST(TravelTest, WhoComesBackFindsThePlaceAsHeHasLeftIt) {
    TestGame game;
    game.start();
    // The first pass makes the state and checks it, the second checks the same after a new launch.
    // A failure in the second pass alone therefore points at saving or loading.
    for (const bool isBack : {false, true}) {
        if (isBack) {
            game.wait(0.2);  // it is on the disk
            game.killAndLaunch();
            game.waitForFirstScreen();
        }
        game.playThrough([&] {
            const TravelStay stay = openPlace(game, "EGY");
            if (!isBack) {
                winLevels(stay, 2);
                journey()->skip(stay, 3);
                journey()->arrive(stay);
                loseAllLives();
            }
            // Two levels won and the third skipped make three. The spent skip has to be kept as
            // well, or a new launch would allow another one.
            EXPECT_EQ(levelsDone(stay), 3);
            EXPECT_FALSE(journey()->canSkip(stay, 4)) << "An advert passes one level";
            EXPECT_FALSE(journey()->isWelcomeDue(stay));
            EXPECT_EQ(journey()->progressIn(stay).lives, 0);
            EXPECT_GT(journey()->untilLives(stay), 1h);
        });
    }
}

// ---- several places, clocks, configurations

TEST(TravelTest, PlacesThatAreOpenTogetherKeepTheirOwnSums) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        setClock(game, "2024-03-05T12:00Z");
        playUpTo(40);
        // The first argument of slot is a day of the week. On this Tuesday the place of Monday is
        // still open beside that of Tuesday, so both are offered.
        publishJourney(game, journeyConfig(slot(1, R"("GBR")") + "," + slot(2, R"("IND")")));
        const auto places = journey()->offered();
        ASSERT_EQ(places.size(), 2);
        // One level ahead in the first place only, so that the sums differ: the icons must say 4
        // and 5, and after one more win in each the places stand at 2 and 1.
        winLevels(places[0], 1);
        for (const TravelStay& stay : places) {
            haveJustSeenAnOffer();
            game.show<LevelPack>();
            game.wait(3);
            while (openDialog<Dialog>()) game->pressBack(), game.wait(1);
            EXPECT_THAT(wordsOnIcon(stay.code == "GBR" ? "travel" : "secondTravel"),
                        testing::Contains(join(5 - levelsDone(stay))))
                << "Levels that are left";
            game->tap("travel " + stay.code);
            waitUntil(game, currentPlace, "The place");
            game.wait(4);
            EXPECT_EQ(journey()->lives()->count(), 3);
            winNext(game);
            game->pressBack();
            waitUntil(game, currentPlace, "The place");
            EXPECT_EQ(journey()->stay()->code, stay.code);
            // A life is lost at the end of the round. If the places shared their lives, the second
            // round would find two instead of three.
            journey()->lives()->reserve();
            journey()->lives()->onLost();
        }
        EXPECT_EQ(levelsDone(places[0]), 2);
        EXPECT_EQ(levelsDone(places[1]), 1);
    });
}

/// Who arrives as it opens hears it.
TEST(TravelTest, TheTuneOfTheNextPlaceComesAheadOfTime) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        setClock(game, "2024-03-05T12:00Z");
        playUpTo(40);
        // The bundles come from the live values, so that the tune of the next place is known to
        // the download.
        publish(game, "assetsBundles", liveValues(game)["assetsBundles"]);
        publishJourney(game, journeyConfig(slot(1, R"("GBR")") + "," + slot(4, R"("IND")")));
        game.wait(20);
        // Only the place of Monday is open on this Tuesday. The tune of the Thursday place must be
        // found all the same.
        EXPECT_EQ(journey()->offered().size(), 1);
        EXPECT_NE(downloadedMusic::find(Place::find("IND")->music), "");
    });
}

TEST(TravelTest, GoesOnUnderWrongClocks) {
    underClocks([](TestGame& game, const std::function<void()>& change) {
        playUpTo(40);
        const Date now = deviceTime();
        const int today = TimeUtils::wallTime(now).weekDay;
        // The place belongs to today and its start lies an hour back, so it is open whatever the
        // device clock says when the test begins.
        publishJourney(
            game, journeyConfig(slot(today, R"("GBR")"),
                                join(R"({"duration": 168, "startTime": ")", toDateText(now - 1h), R"("})")));
        const TravelStay stay = journey()->offered().at(0);
        winLevels(stay, 2);
        game.show<TravelEventScreen>(stay);
        loseAllLives();
        change();
        game.wait(1);
        EXPECT_EQ(levelsDone(stay), 2);
        // However the clock was moved, the wait for a life stays within two hours. A stored moment
        // compared with a clock that was set back could otherwise ask for far more.
        EXPECT_LE(journey()->lives()->untilNext(), 2 * TimeUtils::HOUR);
        goToMap(game);
    });
}

TEST(TravelTest, ABrokenConfigurationIsReportedOnceAndHarmsNobody) {
    const Value good = journeyConfig(slot(1, R"("GBR", "EGY")"));
    TestGame game;
    game.start();
    game.playThrough([&] {
        playUpTo(40);
        setClock(game, MONDAY_EVENING);
        // A spoiled configuration may be refused with an Error or read in some form, and both are
        // fine. Another kind of exception, or a stay with a negative offset, is not.
        spoiled(good, [&](const Value& config) {
            try {
                const TravelEventData data = TravelEventData::read(config);
                for (const TravelStay& stay : data.offeredAt(deviceTime())) EXPECT_GE(stay.offset, 0);
                data.nextAfter(deviceTime());
            } catch (const Error&) {
            }
        });
        // The same broken text arrives three times, as it would with repeated refreshes, and must
        // leave one report and not three.
        for (int refresh = 0; refresh < 3; ++refresh)
            publishJourney(game, changed(toJson(good), R"({"startTime": "soon"})"));
        EXPECT_EQ(game.takeErrors().size(), 1);
        EXPECT_FALSE(journey()->IsEventReady());
        publishJourney(game, good);
        EXPECT_TRUE(journey()->IsEventReady());
        // Switching off reaches only the next start, so that a place does not vanish under someone
        // who is playing in it.
        publishJourney(game, changed(toJson(good), R"({"enabled": false})"));
        EXPECT_TRUE(journey()->IsEventReady()) << "It keeps what it has until the program ends";
    });
}

TEST(TravelTest, CallsPlayersBack) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        setClock(game, MONDAY_EVENING);
        playUpTo(40);
        publishJourney(game, journeyConfig(slot(1, R"("GBR")") + "," + slot(4, R"("GRH")")));
        EXPECT_THAT(remindersOnLeaving(game),
                    testing::IsSupersetOf({"330 at 2024-03-07T11:00", "340 at 2024-03-07T09:00"}));
        journey()->arrive(journey()->offered().at(0));
        // Arriving comes first, since the lives that are lost belong to the place one is in. The
        // expected text leaves the last digit of the minutes open, because playing takes time.
        loseAllLives();
        EXPECT_THAT(remindersOnLeaving(game),
                    testing::Contains(testing::StartsWith("350 at 2024-03-04T22:0")));
        EXPECT_EQ(reminderText(game, 330), getText("grinch_notif_message_1"));
        EXPECT_EQ(reminderText(game, 340), getText("travel_notif_message_2"));
        EXPECT_EQ(reminderText(game, 350), getText("travel_notif_message_3"));
        // With full lives there is nothing to call back for, so the reminder planned before must
        // be gone too.
        journey()->lives()->refill({});
        game.wait(1);
        EXPECT_EQ(journey()->lives()->count(), 3);
        EXPECT_THAT(remindersOnLeaving(game), testing::Not(testing::Contains(testing::StartsWith("350"))))
            << "He has bought them";
        setClock(game, "2024-03-07T10:00Z");
        journey()->arrive(journey()->offered().at(0));
        loseAllLives();
        EXPECT_THAT(remindersOnLeaving(game), testing::Not(testing::Contains(testing::StartsWith("350"))))
            << "The place closes before they are back";
        // On Sunday the week's places have had their openings, so no reminder whose number begins
        // with 33 may remain.
        setClock(game, "2024-03-10T05:00Z");
        EXPECT_THAT(remindersOnLeaving(game), testing::Not(testing::Contains(testing::StartsWith("33"))));
    });
}

}  // namespace
}  // namespace game
