#include <cmath>

#include "engine/gfx/Bitmap.h"
#include "game/app/Config.h"
#include "game/events/common/LivesShop.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "game/levels/files/LevelsConfigVO.h"
#include "tests/game/events/travel/TravelPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;

int diamonds() { return appData()->diamondCount; }

void takePresent(TestGame& game) {
    game->waitFor(getText("tap_to_continue"), 20);
    game->tap(Point{768, 700});
}

/// Closes whatever there is, until he stands on the map and could play on there.
void goToMap(TestGame& game) {
    for (int tries = 0; !LevelPack::current(); ++tries) {
        if (tries > 60) throw Error("There is no way to the map");
        if (game->sees(getText("tap_to_continue"))) game->tap(Point{768, 700});
        game->pressBack();
        game.wait(0.7);
    }
    EXPECT_EQ(GameMode::GetMode(), GameMode::NORMAL);
    EXPECT_EQ(LevelDataProvider::getLevelPackNameByGameMode(), LevelsConfigVO::MAIN_PACK);
}

// ---- the whole way, as players get it

/// On a Monday in March a country, on Thursday the next; in November a hill.
TEST(TravelTest, LeadsThroughPlacesByTouches) {
    std::vector<std::string> codes;
    for (const char* date : {"2026-03-02T20:00Z", "2026-03-05T20:00Z", "2026-11-24T20:00Z"}) {
        TestGame game;
        game.useLiveConfiguration();
        game.device.time->setNow(parseDateText(date).milliseconds);
        game.start();
        game.playThrough([&] {
            playUpTo(40);
            haveJustSeenAnOffer();
            game.show<LevelPack>();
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
        for (int left = 1; left >= 0; --left) {
            game->tap(getText("retry_complete_dialog"));
            waitUntil(
                game, [] { return loc() && !openDialog<DefeatDialog>(); }, "The level");
            game.settle();
            game.play([] { loc()->defeat(); });
            waitForDialog<DefeatDialog>(game);
            EXPECT_EQ(journey()->lives()->count(), left);
        }
        game->tap(getText("retry_complete_dialog"));
        waitForDialog<LivesShop>(game);
        game->tap("lives");  // it lies above, and opens no second one
        game.wait(1);
        const int before = diamonds();
        game->tap("refill");
        game.wait(2);
        EXPECT_EQ(diamonds(), before - 5);
        EXPECT_EQ(journey()->lives()->count(), 3);
        game->pressBack();
        game.wait(1);
        game->tap(getText("retry_complete_dialog"));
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
        for (const bool isWatched : {false, true}) {
            game->tap("skip");
            waitForDialog<TravelEventSkipLevelDialog>(game);
            game->tap(getText("watch_word"));
            game.wait(1);
            endAdvert(game, isWatched ? "Reward" : "Fail");
            game.wait(3);
            EXPECT_EQ(levelsDone(stay), isWatched ? 3 : 2);
            while (openDialog<Dialog>()) game->pressBack(), game.wait(1);
        }
        waitUntil(game, currentPlace, "The place");
        game.wait(4);
        EXPECT_FALSE(journey()->canSkip(stay, 4));
        EXPECT_EQ(journey()->lives()->count(), 3);
    });
}

// ---- the program is ended

TEST(TravelTest, EndedAtAnySaveItGivesEverythingOnce) {
    killedAtEachSave(
        {.prepare = [](TestGame& game) { winLevels(openPlace(game, "USA"), 4); },
         .play =
             [](TestGame& game) {
                 const TravelStay stay = openPlace(game, "USA");
                 game.show<TravelEventScreen>(stay);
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
            return Value::record(
                {{"levels", levelsDone(stay)}, {"diamonds", diamonds()}, {"bombs", appData()->bomb1Count()}});
        });
}

// ---- the time runs out

struct Moment {
    const char* name;
    std::function<void(TestGame& game)> reach;  // from the place, with three levels done
    int levels;                                 // that he has in the end
};
void PrintTo(const Moment& moment, std::ostream* out) { *out << moment.name; }

class LastMomentTest : public testing::TestWithParam<Moment> {};

const Moment MOMENTS[] = {
    {"AsAPictureWakes", [](TestGame&) {}, 3},
    {"InThePlace", [](TestGame& game) { game.wait(5); }, 3},
    {"BeforeALevel",
     [](TestGame& game) {
         game.wait(5);
         game->tap("level 4");
         waitForDialog<PreLevelDialog>(game);
     },
     3},
    {"InALevel",
     [](TestGame& game) {
         game.wait(5);
         playNext(game);
     },
     4},
    {"AfterAWin",
     [](TestGame& game) {
         game.wait(5);
         winNext(game);
     },
     4},
    {"AfterALoss",
     [](TestGame& game) {
         game.wait(5);
         loseNext(game);
     },
     3},
    {"OverTheSuitcase",
     [](TestGame& game) {
         winLevels(*journey()->stay(), 5);
         game.show<TravelEventScreen>(*journey()->stay());
         game->waitFor(getText("tap_to_continue"), 20);
     },
     5},
    {"OverThePostcard",
     [](TestGame& game) {
         winLevels(*journey()->stay(), 5);
         game.show<TravelEventScreen>(*journey()->stay());
         takePresent(game);
         waitForDialog<TravelEventPostcardDialog>(game);
     },
     5},
};
INSTANTIATE_TEST_SUITE_P(All, LastMomentTest, testing::ValuesIn(MOMENTS),
                         [](const auto& info) { return std::string(info.param.name); });

TEST_P(LastMomentTest, LeadsToTheMapWithAllThatWasWon) {
    for (const bool isAway : {false, true}) {
        TestGame game;
        game.start();
        game.playThrough([&] {
            const TravelStay stay = openPlace(game, "JPN");
            const int before = diamonds();
            winLevels(stay, 3);
            game.show<TravelEventScreen>(stay);
            GetParam().reach(game);
            if (isAway)
                stayAway(game, 4 * 24);
            else
                game.device.time->setNow(stay.end.milliseconds + 1);
            game.wait(3);
            if (loc() && !loc()->outcome.isDecided()) {
                if (isAway) game->pressBack();  // the pause
                game.wait(1);
                takeThreeHats(game);
                waitForDialog<CompleteDialog>(game);
            }
            goToMap(game);
            EXPECT_TRUE(journey()->offered().empty());
            const auto* record = LocationsSavableData::getInstance()->find("JPN");
            EXPECT_EQ(record->maxDoneLevel, GetParam().levels);
            EXPECT_EQ(diamonds(), before + (GetParam().levels == 5 ? 4 : 0));
        });
    }
}

/// Retry in a place that has closed.
TEST(TravelTest, TellsThatAPlaceHasClosedAndLeadsOn) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        const TravelStay stay = openPlace(game, "JPN");
        game.show<TravelEventScreen>(stay);
        game.wait(2);
        loseNext(game);
        game.device.time->setNow(stay.end.milliseconds + 1);
        game->tap(getText("retry_complete_dialog"));
        waitForDialog<TravelEventTimeOutDialog>(game);
        game->tap(getText("got_it"));
        waitUntil(game, currentPlace, "The place");
        waitForDialog<TravelEventNoHaveTimeDialog>(game);
        game->tap(getText("got_it"));
        game.wait(5);
        waitUntil(game, LevelPack::current, "The map");
    });
}

TEST(TravelTest, APresentThatWasLeftBehindComesToTheMap) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        winLevels(openPlace(game, "JPN"), 5);
        haveJustSeenAnOffer();
        const int before = diamonds();
        setClock(game, "2024-03-08T20:00Z");
        for (int visit = 0; visit < 2; ++visit) {
            game.show<LevelPack>();
            game.wait(6);
            EXPECT_EQ(diamonds(), before + 4);
            EXPECT_EQ(game->sees(getText("tap_to_continue")), visit == 0);
            if (visit == 0) game->tap(Point{768, 700});
            game.wait(3);
        }
    });
}

// ---- touches at any time

/// How the server answers for the postcard.
enum Mail { THERE_AT_ONCE, LATE, NEVER, AFTER_THE_SCREEN };

/// From the entry until the present is his: one tap and the back key at a certain moment, wherever that is.
/// Afterwards he can still leave, and has everything.
void disturbArrival(double moment, Mail mail, std::string_view code) {
    SCOPED_TRACE(join(code, " ", moment, " s, mail ", static_cast<int>(mail)));
    TestGame game;
    game.start();
    const platform::Reply card{200, encodePng(Bitmap{8, 8})};
    game.device.http->server = [&](const platform::Request&) {
        return mail == THERE_AT_ONCE ? std::optional(card) : std::nullopt;
    };
    const auto deliver = [&] {
        for (const platform::Request& request : game.device.http->waiting())
            if (request.url.find("travel_card") != std::string::npos)
                return game.device.http->answer("travel_card", card);
    };
    game.playThrough([&] {
        Config::CONFIG().staticFilesUrl = "https://cards/";
        const TravelStay stay = openPlace(game, code);
        const int before = diamonds();
        winLevels(stay, 5);
        game.show<TravelEventScreen>(stay, OwnLevels::AFTER_WIN);
        game.wait(moment);
        game->tap(Point{768, 900});
        game->pressBack();
        game.wait(mail == LATE ? 6 : 1);
        if (mail == LATE) deliver();
        goToMap(game);
        if (mail == AFTER_THE_SCREEN) deliver();
        game.wait(1);
        EXPECT_EQ(diamonds(), before + 4);
        EXPECT_FALSE(journey()->progressIn(stay).isGiftOwed());
    });
}

TEST(TravelTest, NoTouchLocksThePlayerIn) {
    double moment = 0.1;
    for (const Mail mail : {THERE_AT_ONCE, LATE, NEVER, AFTER_THE_SCREEN})
        for (const char* code : {"GBR", "GRH", "GRH_2"})
            for (int tries = 0; tries < 3; ++tries, moment = std::fmod(moment + 2.3, 11))
                disturbArrival(moment, mail, code);
}

TEST(TravelTest, APostcardThatComesAfterTheFarewellChangesNothing) {
    TestGame game;
    game.start();
    game.device.http->server = [](const platform::Request&) { return std::nullopt; };
    game.playThrough([&] {
        Config::CONFIG().staticFilesUrl = "https://cards/";
        const TravelStay stay = openPlace(game, "GBR");
        winLevels(stay, 5);
        game.show<TravelEventScreen>(stay);
        takePresent(game);
        waitForDialog<TravelEventVictoryInfoDialog>(game);
        game.device.http->answer("travel_card", {200, encodePng(Bitmap{8, 8})});
        game.wait(2);
        EXPECT_FALSE(openDialog<TravelEventPostcardDialog>());
        game->tap(getText("got_it"));
        game.wait(2);
        EXPECT_FALSE(openDialog<Dialog>());
        goToMap(game);
    });
}

// ---- several places, clocks, configurations

TEST(TravelTest, PlacesThatAreOpenTogetherKeepTheirOwnSums) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        setClock(game, "2024-03-05T12:00Z");
        playUpTo(40);
        publishJourney(game, journeyConfig(slot(1, R"("GBR")") + "," + slot(2, R"("IND")")));
        const auto places = journey()->offered();
        ASSERT_EQ(places.size(), 2);
        winLevels(places[0], 1);
        for (const TravelStay& stay : places) {
            haveJustSeenAnOffer();
            game.show<LevelPack>();
            game.wait(3);
            while (openDialog<Dialog>()) game->pressBack(), game.wait(1);
            game->tap("travel " + stay.code);
            waitUntil(game, currentPlace, "The place");
            game.wait(4);
            EXPECT_EQ(journey()->lives()->count(), 3);
            winNext(game);
            game->pressBack();
            waitUntil(game, currentPlace, "The place");
            EXPECT_EQ(journey()->stay()->code, stay.code);
            journey()->lives()->reserve();
            journey()->lives()->onLost();
        }
        EXPECT_EQ(levelsDone(places[0]), 2);
        EXPECT_EQ(levelsDone(places[1]), 1);
    });
}

TEST(TravelTest, GoesOnUnderWrongClocks) {
    underClocks([](TestGame& game, const std::function<void()>& change) {
        playUpTo(40);
        const Date now = deviceTime();
        const int today = TimeUtils::wallTime(now).weekDay;
        publishJourney(
            game, journeyConfig(slot(today, R"("GBR")"),
                                join(R"({"duration": 168, "startTime": ")", toDateText(now - 1h), R"("})")));
        const TravelStay stay = journey()->offered().at(0);
        winLevels(stay, 2);
        game.show<TravelEventScreen>(stay);
        for (int lost = 0; lost < 3; ++lost) {
            journey()->lives()->reserve();
            journey()->lives()->onLost();
        }
        change();
        game.wait(1);
        EXPECT_EQ(levelsDone(stay), 2);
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
        spoiled(good, [&](const Value& config) {
            try {
                const TravelEventData data = TravelEventData::read(config);
                for (const TravelStay& stay : data.offeredAt(deviceTime())) EXPECT_GE(stay.offset, 0);
                data.nextAfter(deviceTime());
            } catch (const Error&) {
            }
        });
        for (int refresh = 0; refresh < 3; ++refresh)
            publishJourney(game, changed(toJson(good), R"({"startTime": "soon"})"));
        EXPECT_EQ(game.takeErrors().size(), 1);
        EXPECT_FALSE(journey()->IsEventReady());
        publishJourney(game, good);
        EXPECT_TRUE(journey()->IsEventReady());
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
        for (int lost = 0; lost < 3; ++lost) {
            journey()->lives()->reserve();
            journey()->lives()->onLost();
        }
        EXPECT_THAT(remindersOnLeaving(game),
                    testing::Contains(testing::StartsWith("350 at 2024-03-04T22:0")));
        setClock(game, "2024-03-10T05:00Z");
        EXPECT_THAT(remindersOnLeaving(game), testing::Not(testing::Contains(testing::StartsWith("33"))));
    });
}

}  // namespace
}  // namespace game
