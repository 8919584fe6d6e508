#include "game/events/expedition/dialogs/ExpeditionEndedDialog.h"
#include "game/events/expedition/map/ExpeditionGreetings.h"
#include "tests/game/events/expedition/HousePlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

const std::vector<int> HALF{4, 8, 5, 9, 10, 6, 13, 2};

void visit(TestGame& game, const std::vector<int>& rooms) {
    findTheHouse(game);
    openRooms(rooms);
    game.show<ExpeditionLocationScreen>();
    game.wait(1);
}

GALLERY_TEST(HouseGallery, Untouched) { visit(game, {}); }
GALLERY_TEST(HouseGallery, HalfOpen) { visit(game, HALF); }
GALLERY_TEST(HouseGallery, OneBlockLeft) { visit(game, roomsBut(3)); }

GALLERY_TEST(HouseGallery, FirstLesson) {
    findTheHouse(game);
    theExpedition()->enter();
    game.show<ExpeditionLocationScreen>();
    game.wait(2);
}
GALLERY_TEST(HouseGallery, EasierBlock) {
    findTheHouse(game);
    openRooms(HALF);
    theExpedition()->change([](ExpeditionRun& run) {
        for (int i = 0; i < ExpeditionRun::LOSSES_BEFORE_HINT; ++i) run.lose(14);
    });
    game.show<ExpeditionLocationScreen>(OwnLevels::AFTER_LOSS);
    game.wait(2);
}
GALLERY_TEST(HouseGallery, NotYetReachable) {
    visit(game, {});
    game->tap("block 14");
    game.wait(0.5);
}
GALLERY_TEST(HouseGallery, WhatTheAcornHolds) {
    visit(game, HALF);
    game->tap("prize 100");
    game.wait(0.5);
}
GALLERY_TEST(HouseGallery, Welcome) {
    findTheHouse(game);
    game.show<LevelPack>();
    game.wait(1);
    waitForDialog<ExpeditionWelcomeDialog>(game);
    game.wait(1);
}
GALLERY_TEST(HouseGallery, LockedByLevel) {
    findTheHouse(game);
    game.open<ExpeditionLockedDialog>(ExpeditionLockedDialog::BY_LEVEL);
}
GALLERY_TEST(HouseGallery, LockedByTime) {
    findTheHouse(game);
    openRooms({});
    theExpedition()->change(&ExpeditionRun::finish);
    game.open<ExpeditionLockedDialog>(ExpeditionLockedDialog::BY_TIME);
}
GALLERY_TEST(HouseGallery, TheTimeIsOver) {
    visit(game, HALF);
    game.open<ExpeditionEndedDialog>();
}

}  // namespace
}  // namespace game
