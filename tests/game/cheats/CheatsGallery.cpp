/*
 * Brings the cheat menu, the developers' windows and the cheat dialogs onto the screen one by one,
 * so that the gallery can take a picture of each. Each GALLERY_TEST works on a game that the macro
 * supplies, sets up what is to be seen and waits until it has come to rest. Most of the dialogs
 * are made from their label in the menu by openCheats, while the menu and the windows are added to
 * the current screen directly.
 */
#include "game/cheats/CheatDialogs.h"
#include "game/cheats/ReviewIAPsCheatDialog.h"
#include "game/cheats/menu/CheatMenu.h"
#include "game/cheats/screens/TestPages.h"
#include "game/cheats/windows/DeveloperWindow.h"
#include "game/cheats/windows/StatisticsOverlay.h"
#include "game/kit/tools/Log.h"
#include "tests/game/cheats/CheatPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

// The label is the one that createCheatDialog knows the dialog by. The wait lets the opening
// movement end before the picture.
void openCheats(TestGame& game, std::string_view label) {
    game.play([&] { showDialog(app(), createCheatDialog(label)); });
    game.wait(1.5);
}

Screen* screen() { return app()->screenManager->currentScreen; }

GALLERY_TEST(CheatsGallery, Menu) {
    screen()->addChild(make<CheatMenu>(Callback<>()));
    game.wait(1);
}

GALLERY_TEST(CheatsGallery, AdvertMenu) {
    // Set before the menu is made, so that it is built with the flag already on.
    appData()->isAdCheatsActive = true;
    screen()->addChild(make<CheatMenu>(Callback<>()));
    game.wait(1);
}

GALLERY_TEST(CheatsGallery, Logs) {
    // A window callback that does nothing, since the test adds the log window itself and needs no
    // second one.
    Log::setWindow([] {});
    for (int line = 1; line <= 30; ++line) Log::dev(join("Line ", line, " of what the game tells"));
    screen()->content()->addChild(makeDevLogsWindow());
    game.wait(1);
}

GALLERY_TEST(CheatsGallery, Bug) {
    const ParseDB::ErrorData error{
        .message = "Can't find level data", .name = "Error", .stacktrace = "at game::Level"};
    screen()->content()->addChild(makeBugWindow(error));
    game.wait(1);
}

GALLERY_TEST(CheatsGallery, TestScreen) {
    const auto pages = testScreens();
    // The second page's first row is pressed through its act, as a tap on it would do.
    pages[1][0].act();
    game.wait(2);
    game.settle();
    StatisticsOverlay::toggle();  // they differ from picture to picture
    game->tap("showPopC");
    game.wait(1);
}

GALLERY_TEST(CheatsGallery, TestScreens) { openCheats(game, "Test Screen"); }
GALLERY_TEST(CheatsGallery, GamePlay) { openCheats(game, "GamePlay Cheats"); }
GALLERY_TEST(CheatsGallery, Tech) { openCheats(game, "Tech cheats"); }
GALLERY_TEST(CheatsGallery, QA) { openCheats(game, "QA dialog"); }
GALLERY_TEST(CheatsGallery, Avatars) { openCheats(game, "Avatars"); }
GALLERY_TEST(CheatsGallery, Adverts) { openCheats(game, "Advertisement"); }
GALLERY_TEST(CheatsGallery, Time) { openCheats(game, "OnlineTimeCheats"); }
GALLERY_TEST(CheatsGallery, LeaderBoard) { openCheats(game, "LeaderBoard"); }
GALLERY_TEST(CheatsGallery, OtherEvents) { openCheats(game, "OtherEvents"); }
GALLERY_TEST(CheatsGallery, SpecialOffers) { openCheats(game, "Special Offers"); }
GALLERY_TEST(CheatsGallery, Pot) { openCheats(game, "Pot cheats"); }
GALLERY_TEST(CheatsGallery, BoosterSale) { openCheats(game, "Booster Sale"); }
GALLERY_TEST(CheatsGallery, StarterPacks) { openCheats(game, "Starter Packs"); }
GALLERY_TEST(CheatsGallery, Reviewer) { game.open<ReviewIAPsCheatDialog>(); }

}  // namespace
}  // namespace game
