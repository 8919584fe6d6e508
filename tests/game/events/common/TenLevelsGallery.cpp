/*
 * The dialogs and the board of a level with lamps, each brought about by playing and left on the
 * screen to be looked at. Most scenes start with begin, which adds the event, fills up the lives
 * and enters level 41.
 */
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "tests/game/events/common/TenLevelsPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

// Lives are refilled before playing, since without one start gives no screen.
void begin(TestGame& game, std::string_view goals = "1:30 2:25 4:30", int moves = 20) {
    addEvent(tenLevelsEvent());
    TenLevels::getInstance()->refill();
    visitLamps(game, TenLevels::FIRST, goals, moves);
    playNextLamp(game);
}

// The single move takes the three hats and leaves the other goals open, so the moves run out at
// once. The count of earlier times is set before that move: 3 makes it the fourth.
void beOutOfMoves(TestGame& game, int timesBefore) {
    begin(game, "1:3 2:25 4:30", 1);
    loc()->outcome.preDefeatCount = timesBefore;
    takeThreeHats(game);
    waitForDialog<PreDefeatDialog>(game);
}

GALLERY_TEST(TenLevelsGallery, Before) {
    addEvent(tenLevelsEvent());
    visitLamps(game, TenLevels::FIRST, "1:30 3:120", 20);
    openNextLamp(game);
}

GALLERY_TEST(TenLevelsGallery, Played) { begin(game); }

GALLERY_TEST(TenLevelsGallery, OutOfMoves) { beOutOfMoves(game, 0); }
GALLERY_TEST(TenLevelsGallery, OutOfMovesAFourthTime) { beOutOfMoves(game, 3); }

GALLERY_TEST(TenLevelsGallery, GiveUp) {
    beOutOfMoves(game, 1);
    game->pressBack();
    waitForDialog<DefaultPreDefeatClose>(game);
}

GALLERY_TEST(TenLevelsGallery, Lost) {
    begin(game);
    loseByGivingUp(game);
}

GALLERY_TEST(TenLevelsGallery, Won) {
    begin(game, "1:3", 3);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    game.wait(1);
}

GALLERY_TEST(TenLevelsGallery, Leave) {
    begin(game);
    game.open<PauseExitDialog>();
}

}  // namespace
}  // namespace game
