#include <cmath>

#include "engine/gfx/Bitmap.h"
#include "game/app/Config.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "tests/game/events/travel/TravelPlayer.h"

/// Touches while the present and the postcard come.
namespace game {
namespace {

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

TEST(TravelArrivalTest, NoTouchLocksThePlayerIn) {
    double moment = 0.1;
    for (const Mail mail : {THERE_AT_ONCE, LATE, NEVER, AFTER_THE_SCREEN})
        for (const char* code : {"GBR", "GRH", "GRH_2"})
            for (int tries = 0; tries < 3; ++tries, moment = std::fmod(moment + 2.3, 11))
                disturbArrival(moment, mail, code);
}

TEST(TravelArrivalTest, TheSuitcaseStandsThereUntilItIsTaken) {
    for (const char* code : {"GBR", "GRH"}) {
        TestGame game;
        game.start();
        game.playThrough([&] {
            const TravelStay stay = openPlace(game, code);
            for (const int levels : {4, 5}) {
                winLevels(stay, levels);
                if (levels == 5) EXPECT_TRUE(journey()->takeGift(stay));
                game.show<TravelEventScreen>(stay);
                game.wait(4);
                EXPECT_EQ(game->tree().find(" gift\n") != std::string::npos, levels < 5) << code;
            }
        });
    }
}

TEST(TravelArrivalTest, APostcardThatComesAfterTheFarewellChangesNothing) {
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

}  // namespace
}  // namespace game
