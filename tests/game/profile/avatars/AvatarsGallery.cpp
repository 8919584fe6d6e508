/*
 * Opens the panel of avatars from the map, for a new player, for one who tries on a prize and for
 * one with more prizes than fit. The prizes are put into the player's data before the map is
 * shown.
 */
#include "game/app/AppLayers.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "tests/game/cloud/friends/SocialPlayer.h"
#include "tests/support/Gallery.h"

namespace game {

namespace {

void openPanel(TestGame& game) {
    game->tap("avatar");
    game.wait(0.6);
}

GALLERY_TEST(AvatarsGallery, NewPlayer) {
    game.show<LevelPack>();
    openPanel(game);
}

GALLERY_TEST(AvatarsGallery, APrizeIsTriedOn) {
    // The prizes 3 and 5 aren't among the seen ids.
    appData()->avatarsSeenIDs = {0, 1, 2};
    appData()->avatarsSavedOnline = {"3:0:4", "5:0:0"};
    showMapWithFriends(game, 8);
    openPanel(game);
    game->tap("avatar3");
    game.wait(1);
}

GALLERY_TEST(AvatarsGallery, MoreThanFit) {
    appData()->avatarsSavedOnline = {"3:0:1", "4:0:3", "5:0:0", "6:0:2", "7:0:0", "8:1:0", "9:1:1"};
    showMapWithFriends(game, 14);
    openPanel(game);
    const Rectangle panel = app()->layers->superDialog->childAt(2)->bounds(nullptr);
    const Point middle{panel.x + panel.width / 2, panel.y + panel.height / 2};
    // Drags upwards by 90 to show the panel in the middle of its scrolling.
    game->drag(middle, middle - Point{0, 90}, 1);
    game.wait(0.1);
}

}  // namespace

}  // namespace game
