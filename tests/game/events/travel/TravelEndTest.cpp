#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/map/dialogs/MapDialogs.h"
#include "tests/game/events/travel/TravelPlayer.h"

/// The time of a place runs out.
namespace game {
namespace {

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
TEST(TravelEndTest, TellsThatAPlaceHasClosedAndLeadsOn) {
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

TEST(TravelEndTest, APresentThatWasLeftBehindComesToTheMap) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        winLevels(openPlace(game, "JPN"), 5);
        haveJustSeenAnOffer();
        const int before = diamonds();
        setClock(game, "2024-03-08T20:00Z");
        const auto isUrgent = [](const MapDialog& row) { return row.isUrgent && row.isUrgent(); };
        for (int visit = 0; visit < 2; ++visit) {
            EXPECT_EQ(std::ranges::any_of(MapDialogs::all(), isUrgent), visit == 0);
            game.show<LevelPack>();
            game.wait(6);
            EXPECT_EQ(diamonds(), before + 4);
            EXPECT_EQ(game->sees(getText("tap_to_continue")), visit == 0);
            if (visit == 0) game->tap(Point{768, 700});
            game.wait(3);
        }
    });
}

}  // namespace
}  // namespace game
