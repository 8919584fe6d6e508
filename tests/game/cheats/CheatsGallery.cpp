#include "game/cheats/CheatDialogs.h"
#include "game/cheats/ReviewIAPsCheatDialog.h"
#include "game/cheats/windows/DeveloperWindow.h"
#include "game/kit/dialogs/SpecialCheatDialog.h"
#include "tests/game/cheats/CheatPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void openCheats(TestGame& game, std::string_view label) {
    game.play([&] { showDialog(app(), createCheatDialog(label)); });
    game.wait(1.5);
}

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
