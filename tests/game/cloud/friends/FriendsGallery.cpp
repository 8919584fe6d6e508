#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/cloud/friends/SocialPlayer.h"
#include "tests/support/Gallery.h"

namespace game {

namespace {

GALLERY_TEST(FriendsGallery, OnTheMap) { showMapWithFriends(game, 5); }

GALLERY_TEST(FriendsGallery, APileAtEveryLevel) {
    playUpTo(17);
    for (int level = 8; level < 30; ++level) befriend({level, level, level, level});
    game.show<LevelPack>();
}

GALLERY_TEST(FriendsGallery, UnderALevel) {
    appData()->scores[1] = 2340;
    showMapWithFriends(game, 5);
    game.open<PreLevelDialog>(PreLevelData{2, PreLevelData::LEVEL_PACK});
}

GALLERY_TEST(FriendsGallery, AfterLeaving) {
    showMapWithFriends(game, 5);
    app()->fbManager->logOut(on<&FbManager::logOutWithinGame>(app()->fbManager.get()));
    game.wait(1);
}

}  // namespace

}  // namespace game
