#include "game/play/timeBoosters/TimeBoosterAnnouncementDialog.h"
#include "game/play/timeBoosters/TimeBoosterPurchaseDialog.h"
#include "game/play/timeBoosters/TimeBoostersCheatDialog.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/game/play/dialogs/InALevel.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void choose(TestGame& game, std::initializer_list<const char*> buttons) {
    app()->timeBoostersManager->announcementDialogShown();
    game.startLevel(smallLevel(28, "1:30", 20));
    waitForDialog<TimeBoostersDialog>(game);
    for (const char* button : buttons) game->tap(button), game.wait(0.3);
}

GALLERY_TEST(TimeBoostersGallery, Announcement) { game.open<TimeBoosterAnnouncementDialog>(); }
GALLERY_TEST(TimeBoostersGallery, FirstChoice) { choose(game, {}); }

GALLERY_TEST(TimeBoostersGallery, FreeChosenAndEmpty) {
    app()->timeBoostersManager->addBoosterTime(TimeBooster::HORIZONTAL, 90);
    app()->timeBoostersManager->addBoosterCount(TimeBooster::MOVES, -3);
    choose(game, {"vertical"});
}

GALLERY_TEST(TimeBoostersGallery, MovesArrive) {
    choose(game, {"moves", "next"});
    game.wait(1.2);
}

GALLERY_TEST(TimeBoostersGallery, RocketsArrive) {
    choose(game, {"horizontal", "vertical", "next"});
    game.wait(1.2);
}

GALLERY_TEST(TimeBoostersGallery, BuyRows) { game.open<TimeBoosterPurchaseDialog>(TimeBooster::HORIZONTAL); }
GALLERY_TEST(TimeBoostersGallery, BuyColumns) { game.open<TimeBoosterPurchaseDialog>(TimeBooster::VERTICAL); }
GALLERY_TEST(TimeBoostersGallery, BuyMoves) { game.open<TimeBoosterPurchaseDialog>(TimeBooster::MOVES); }
GALLERY_TEST(TimeBoostersGallery, Cheats) { game.open<TimeBoostersCheatDialog>(); }

}  // namespace
}  // namespace game
