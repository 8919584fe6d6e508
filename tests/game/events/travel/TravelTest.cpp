#include "game/events/common/LivesShop.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "tests/game/events/travel/TravelPlayer.h"

namespace game {
namespace {

int diamonds() { return appData()->diamondCount; }

void takePresent(TestGame& game) {
    game->waitFor(getText("tap_to_continue"), 20);
    game->tap(Point{768, 700});
    waitForDialog<TravelEventPostcardDialog>(game);
}

/// As players get it: on a Monday a country, on Thursday the next, and in November a hill.
TEST(TravelTest, LeadsThroughACountryByTouches) {
    TestGame game;
    game.useLiveConfiguration();
    game.device.time->setNow(parseDateText("2026-03-02T20:00Z").milliseconds);
    game.start();
    game.playThrough([&] {
        playUpTo(40);
        haveJustSeenAnOffer();
        game.show<LevelPack>();
        waitForDialog<TravelEventWelcomeDialog>(game);
        game->tap(getText("play_button"));
        waitUntil(game, currentPlace, "The country");
        const TravelStay stay = *journey()->stay();
        const int diamondsBefore = diamonds();
        for (int level = 1; level <= 5; ++level) {
            game.wait(4);
            EXPECT_EQ(levelsDone(stay), level - 1);
            winNext(game);
            game->tap(getText("next_story"));
            waitUntil(game, currentPlace, "The country");
        }
        takePresent(game);
        EXPECT_EQ(diamonds(), diamondsBefore + 4);
        game->pressBack();
        game.wait(2);
        game->pressBack();
        waitUntil(game, LevelPack::current, "The map");
        EXPECT_EQ(GameMode::GetMode(), GameMode::NORMAL);
        EXPECT_EQ(journey()->lives()->count(), 3) << "A won level costs none";

        stayAway(game, 3 * 24);
        ASSERT_EQ(journey()->offered().size(), 1);
        EXPECT_NE(journey()->offered()[0].code, stay.code);
    });
}

}  // namespace
}  // namespace game
