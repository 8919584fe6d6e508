/*
 * Sets up scenes of the map to be looked at; nothing is asserted. Where a scene needs progress,
 * friends or an experiment, these are in place before the map is shown, and the taps and waits
 * that follow decide the moment at which it is left standing.
 */
#include "game/app/Config.h"
#include "game/cloud/friends/FbManager.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/Experiments.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(MapGallery, FirstLevel) { game.show<LevelPack>(); }

GALLERY_TEST(MapGallery, Candies) {
    playUpTo(40);
    appData()->setCollectibleCount(12);
    game.show<LevelPack>();
    game.wait(0.4);
}

GALLERY_TEST(MapGallery, Friends) {
    playUpTo(5000);
    // The player has done 5000, so these stand on both sides of that and level with it. 4997 comes
    // three times, so that several friends share one level.
    befriend({4995, 4997, 4997, 4997, 5000, 5002, 5004});
    game.show<LevelPack>();
    app()->fbManager->startSyncEvent.dispatch();
    game.wait(2);
}

GALLERY_TEST(MapGallery, OpenPile) {
    playUpTo(120);
    befriend({119, 119, 119});
    game.show<LevelPack>();
    game.wait(1);
    game->tap("friends");
    game.wait(1);
}

GALLERY_TEST(MapGallery, AllDone) {
    playUpTo(Config::LEVEL_COUNT);
    game.show<LevelPack>();
}

GALLERY_TEST(MapGallery, Walk) {
    playUpTo(48);
    game.show<LevelPack>(LevelPackInitData{.moving = true});
    game.wait(0.6);
}

GALLERY_TEST(MapGallery, Tutorial) {
    joinExperiment("FTUE1", 1);
    playUpTo(7);
    game.show<LevelPack>();
    game.wait(1.5);
}

GALLERY_TEST(MapGallery, Settings) {
    game.show<LevelPack>();
    game->tap("settings");
    game.wait(1);
}

GALLERY_TEST(MapGallery, Invitation) {
    playUpTo(5);
    game.show<LevelPack>();
    game->tap("social");
    game.wait(1);
}

}  // namespace
}  // namespace game
