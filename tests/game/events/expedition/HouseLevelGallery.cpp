#include "game/events/common/LivesShop.h"
#include "tests/game/events/expedition/HouseLevelPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(HouseLevelGallery, Before) {
    goToBlock(game, 6);
    game.wait(1);
}

void play(TestGame& game, House house) {
    playBlock(game, 6, house);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, Level) { play(game, FROZEN); }
GALLERY_TEST(HouseLevelGallery, LostLevel) { play(game, LOST); }
GALLERY_TEST(HouseLevelGallery, DesertLevel) { play(game, DESERT); }
GALLERY_TEST(HouseLevelGallery, CaveLevel) { play(game, CAVE); }
GALLERY_TEST(HouseLevelGallery, UnderwaterLevel) { play(game, UNDERWATER); }

GALLERY_TEST(HouseLevelGallery, Won) {
    winByFinger(game, 6);
    game.wait(2);
}

/// Its frame is the house's own, like all around its levels.
void lose(TestGame& game, House house) {
    playBlock(game, 14, house);
    loseByGivingUp(game);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, Defeat) { lose(game, FROZEN); }
GALLERY_TEST(HouseLevelGallery, LostDefeat) { lose(game, LOST); }
GALLERY_TEST(HouseLevelGallery, DesertDefeat) { lose(game, DESERT); }
GALLERY_TEST(HouseLevelGallery, CaveDefeat) { lose(game, CAVE); }
GALLERY_TEST(HouseLevelGallery, UnderwaterDefeat) { lose(game, UNDERWATER); }

GALLERY_TEST(HouseLevelGallery, OutOfMoves) {
    playBlock(game, 6);
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, OutOfMovesAgain) {
    playBlock(game, 14);
    loc()->outcome.preDefeatCount = 3;
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, GivingUp) {
    playBlock(game, 14);
    loc()->outcome.preDefeatCount = 2;
    beAskedToGiveUp(game);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, Leaving) {
    playBlock(game, 6);
    game.open<PauseExitDialog>();
    game.wait(1);
}

/// The offer hangs under the frame.
void goToBlockWithOffer(TestGame& game) {
    enterHouse(game);
    raisePack(R"({"view": "orange offer", "diamond": 40, "color": 5})", "fail_spend_d_mix");
    tapBlock(game, 6);
}
GALLERY_TEST(HouseLevelGallery, BeforeWithOffer) {
    goToBlockWithOffer(game);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, OutOfMovesWithOffer) {
    goToBlockWithOffer(game);
    pressPlay(game);
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    game.wait(1);
}
GALLERY_TEST(HouseLevelGallery, LostWithOffer) {
    goToBlockWithOffer(game);
    pressPlay(game);
    loseByGivingUp(game);
    game.wait(1);
}

void showLives(TestGame& game, int lost) {
    enterHouse(game);
    for (int i = 0; i < lost; ++i) {
        theExpedition()->lives()->reserve();
        theExpedition()->lives()->onLost();
    }
    game.show<ExpeditionLocationScreen>();
    game->tap("lives");
    waitForDialog<LivesShop>(game);
}

GALLERY_TEST(HouseLevelGallery, AllLives) { showLives(game, 0); }
GALLERY_TEST(HouseLevelGallery, SomeLives) { showLives(game, 3); }
GALLERY_TEST(HouseLevelGallery, VideoForALife) {
    allowAdverts();
    showLives(game, 5);
}
GALLERY_TEST(HouseLevelGallery, EndlessLives) {
    enterHouse(game);
    theExpedition()->lives()->addUnlimited(30);
    showLives(game, 0);
}

}  // namespace
}  // namespace game
