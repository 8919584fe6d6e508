#include "game/events/streak/StreakCheatDialog.h"
#include "tests/game/events/streak/StreakPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void showWelcome(TestGame& game, int victories, int lastSeen, double seconds = 0) {
    beOnAStreak(game, victories, lastSeen);
    openWelcome(game);
    game.wait(seconds);
}

void startWithBombs(TestGame& game, int victories) {
    beOnAStreak(game, victories, victories);
    startPromised(game);
    waitUntil(game, [] { return streak()->isAtStake(); });
}

GALLERY_TEST(StreakGallery, Icon) { beOnAStreak(game, 0, 0); }
GALLERY_TEST(StreakGallery, NoWinYet) { showWelcome(game, 0, 0); }
GALLERY_TEST(StreakGallery, FirstWin) { showWelcome(game, 1, 0, 0.3); }
GALLERY_TEST(StreakGallery, FourWins) { showWelcome(game, 4, 3, 1); }
GALLERY_TEST(StreakGallery, Full) { showWelcome(game, 6, 0, 3.5); }
GALLERY_TEST(StreakGallery, Lost) { showWelcome(game, 0, 4, 1); }

GALLERY_TEST(StreakGallery, BeforeALevel) {
    showWelcome(game, 3, 3);
    goOnToLevel(game);
}

GALLERY_TEST(StreakGallery, OverTheBoard) {
    startWithBombs(game, 6);
    game.wait(1.8);
}

GALLERY_TEST(StreakGallery, Leaving) {
    startWithBombs(game, 1);
    game.wait(4);
    askToLeave(game);
}

GALLERY_TEST(StreakGallery, GivingUp) {
    startWithBombs(game, 6);
    game.wait(5);
    beAskedToGiveUp(game);
}

GALLERY_TEST(StreakGallery, Cheats) { game.open<StreakCheatDialog>(); }

}  // namespace
}  // namespace game
