#include "tests/game/events/levelUp/LevelUpPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

using State = LevelUpData::State;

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

GALLERY_TEST(LevelUpGallery, Welcome) {
    meetTheChest(game, State::NORMAL);
    waitForDialog<LevelUpWelcomeDialog>(game);
    game.wait(1);
}

GALLERY_TEST(LevelUpGallery, FindKey) {
    meetTheChest(game, State::KEY_TO_FIND);
    waitForDialog<LevelUpFindKeyDialog>(game);
    game.wait(1);
}

GALLERY_TEST(LevelUpGallery, Open) {
    meetTheChest(game, State::TO_BE_OPENED);
    waitForDialog<LevelUpChestOpenDialog>(game);
    game.wait(1);
}

GALLERY_TEST(LevelUpGallery, Gifts) {
    meetTheChest(game, State::TO_BE_OPENED);
    waitForDialog<LevelUpChestOpenDialog>(game);
    game.wait(1);
    openChest(game);
}

GALLERY_TEST(LevelUpGallery, KeyGone) {
    meetTheChest(game, State::LOSS_TO_TELL);
    waitForDialog<LevelUpKeyGoneDialog>(game);
    game.wait(1);
}

}  // namespace
}  // namespace game
