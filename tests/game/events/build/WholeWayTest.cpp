#include "game/play/timeBoosters/TimeBoosterAnnouncementDialog.h"
#include "game/wallet/TimeBoostersSavableData.h"
#include "tests/game/events/build/FairPlayer.h"

/// All places of the build event, as players get them.
namespace game {
namespace {

struct Season {
    const char* date;
    const char* firstThing;  // what is tapped to buy it
};
void PrintTo(const Season& season, std::ostream* out) { *out << season.date; }

class WholeWayTest : public testing::TestWithParam<Season> {};
INSTANTIATE_TEST_SUITE_P(
    AllPlaces, WholeWayTest,
    testing::Values(Season{"2026-12-14T10:00Z", "upgrade"}, Season{"2026-02-14T10:00Z", "upgrade"},
                    Season{"2026-03-17T10:00Z", "upgrade"}, Season{"2026-03-31T10:00Z", "upgrade"},
                    Season{"2026-10-28T10:00Z", "upgrade"}, Season{"2026-05-24T10:00Z", "card 1"}));

TEST_P(WholeWayTest, LeadsFromTheMapToTheFirstThingByTouches) {
    TestGame game;
    game.useLiveConfiguration();
    game.device.time->setNow(parseDateText(GetParam().date).milliseconds);
    game.start();
    game.playThrough([&] {
        playUpTo(17);
        haveJustSeenAnOffer();
        buildManager()->refreshEventDataFromConfig();
        game.wait(20);  // the bundle comes
        game.show<LevelPack>();
        waitForDialog<BuildGreeting>(game);
        game->tap(getText("play_button"));
        waitUntil(game, buildPlace, "The location");
        hearOut(game);
        hearOut(game);
        game.wait(3);
        layNextLevel("6:3", 4);
        game->tap("play");
        beginLevel(game);
        game.wait(5);  // the cards' hint
        takeThreeHats(game);
        waitForDialog<CompleteDialog>(game);
        const int won = buildManager()->eventData().currencyCount;
        EXPECT_GT(won, 0);
        game->tap(getText("next_story"));
        waitUntil(game, buildPlace, "The location");
        EXPECT_EQ(buildPurse()->shown(), 0);
        game.wait(10);
        EXPECT_EQ(buildPurse()->shown(), won);

        // The lesson about buying waits until the first thing can be paid.
        buildPurse()->earn(50);
        buildPurse()->onArrived();
        game.show<BuildEventLocationScreen>();
        hearOut(game);
        game.wait(3);
        game->tap(GetParam().firstThing);
        hearOut(game, 30);
        game.wait(3);
        EXPECT_EQ(buildManager()->upgrades().count(), 1);
        game->pressBack();
        waitUntil(game, LevelPack::current, "The map");
        game.wait(3);
        EXPECT_TRUE(hasIcon(game, "buildEvent"));
    });
}

/// "New boosters!" leads to a level of the campaign, and drops what waits.
TEST_P(WholeWayTest, WelcomesBeforeAllOthers) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, GetParam().firstThing == std::string("upgrade") ? "build" : "card");
        appData()->timeBoostersData->announcementDialogShown = false;
        game.show<LevelPack>();
        waitForDialog<BuildGreeting>(game);
        game->pressBack();
        waitForDialog<TimeBoosterAnnouncementDialog>(game);
    });
}

TEST_P(WholeWayTest, TheFirstLevelAlwaysPaysTheFirstThing) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        const bool isCard = GetParam().firstThing != std::string("upgrade");
        beginBuildEvent(game, isCard ? "card" : "build");
        mend(0);
        game.show<BuildEventLocationScreen>();
        game->tap("play");
        waitUntil(game, [] { return loc() != nullptr; });
        const BuildEventConfig& config = buildManager()->config();
        const Goal* lights = loc()->goals->find(config.gameplayElementId);
        EXPECT_LE(buildManager()->upgrades().priceOf(1), isCard ? config.startCurrency : lights->goalCount);
    });
}

}  // namespace
}  // namespace game
