#include "tests/game/events/levelUp/LevelUpPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

using State = LevelUpData::State;

template <typename T>
void meetDialog(TestGame& game, State state) {
    meetTheChest(game, state);
    waitForDialog<T>(game);
    game.wait(1);
}

GALLERY_TEST(LevelUpGallery, Chest) {
    appData()->collectiblesLevels = {23};
    meetTheChest(game, State::CHEST);
    game->tap("winged chest");
    game.wait(0.5);
}

GALLERY_TEST(LevelUpGallery, Key) {
    meetTheChest(game, State::KEY, 2);
    game->tap("chest key");
    game.wait(0.5);
}

GALLERY_TEST(LevelUpGallery, Button) {
    meetTheChest(game, State::KEY, 2);
    game->tap("levelUp");
    game.wait(0.5);
}

GALLERY_TEST(LevelUpGallery, Welcome) { meetDialog<LevelUpWelcomeDialog>(game, State::NORMAL); }
GALLERY_TEST(LevelUpGallery, FindKey) { meetDialog<LevelUpFindKeyDialog>(game, State::KEY_TO_FIND); }
GALLERY_TEST(LevelUpGallery, Open) { meetDialog<LevelUpChestOpenDialog>(game, State::TO_BE_OPENED); }
GALLERY_TEST(LevelUpGallery, Gifts) {
    meetDialog<LevelUpChestOpenDialog>(game, State::TO_BE_OPENED);
    openChest(game);
}

GALLERY_TEST(LevelUpGallery, KeyGone) { meetDialog<LevelUpKeyGoneDialog>(game, State::LOSS_TO_TELL); }

}  // namespace
}  // namespace game
