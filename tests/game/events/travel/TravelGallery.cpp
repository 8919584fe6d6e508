#include "game/events/common/LivesShop.h"
#include "game/events/travel/TravelEventCheatDialog.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "game/events/travel/level/TravelLevels.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "tests/game/events/competition/RacePlayer.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/game/events/travel/TravelPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

TravelStay visit(TestGame& game, std::string_view code, int levels = 2) {
    const TravelStay stay = openPlace(game, code);
    winLevels(stay, levels);
    game.show<TravelEventScreen>(stay);
    game.wait(3);
    return stay;
}

void loseLives(int lives) {
    for (; lives > 0; --lives) {
        journey()->lives()->reserve();
        journey()->lives()->onLost();
    }
}

// ---- on the map

void welcome(TestGame& game, std::string_view code, int levels) {
    const TravelStay stay = openPlace(game, code);
    winLevels(stay, levels);
    game.show<LevelPack>();
    game.wait(1);
    game.open<TravelEventWelcomeDialog>(stay);
    game.wait(1);
}

GALLERY_TEST(TravelGallery, OnTheMap) {
    winLevels(openPlace(game, "JPN"), 3);
    game.show<LevelPack>();
    game.wait(2);
}
GALLERY_TEST(TravelGallery, HillOnTheMap) {
    winLevels(openPlace(game, "GRH"), 1);
    game.show<LevelPack>();
    game.wait(2);
}
GALLERY_TEST(TravelGallery, Welcome) { welcome(game, "GBR", 2); }
GALLERY_TEST(TravelGallery, WelcomeToAHill) { welcome(game, "GRH", 0); }
GALLERY_TEST(TravelGallery, WelcomeToTheOtherHill) { welcome(game, "GRH_2", 4); }

// ---- in a place

GALLERY_TEST(TravelGallery, Lives) {
    visit(game, "GBR");
    loseLives(1);
    game.open<LivesShop>(journey()->lives(), TravelLevels::livesLook());
}
GALLERY_TEST(TravelGallery, NoLives) {
    visit(game, "GBR");
    loseLives(3);
    game.wait(1);
}
GALLERY_TEST(TravelGallery, MoreLives) {
    visit(game, "GBR");
    loseLives(3);
    game.open<LivesShop>(journey()->lives(), TravelLevels::livesLook());
}
GALLERY_TEST(TravelGallery, MoreLivesOnAHill) {
    visit(game, "GRH");
    loseLives(3);
    game.open<LivesShop>(journey()->lives(), TravelLevels::livesLook());
}
GALLERY_TEST(TravelGallery, Skip) {
    const TravelStay stay = visit(game, "GBR");
    game.open<TravelEventSkipLevelDialog>(stay, 3);
}
GALLERY_TEST(TravelGallery, WhatTheGiftHolds) {
    visit(game, "GBR");
    game->tap("gift");
    game.wait(1);
}
GALLERY_TEST(TravelGallery, WhatTheGiftOfAHillHolds) {
    visit(game, "GRH_2");
    game->tap("gift");
    game.wait(1);
}
GALLERY_TEST(TravelGallery, AllIsAwake) {
    visit(game, "GBR");
    game.open<TravelEventVictoryInfoDialog>(*Place::find("GBR"));
}
GALLERY_TEST(TravelGallery, TimeIsOver) {
    visit(game, "GBR");
    game.open<TravelEventNoHaveTimeDialog>();
}
GALLERY_TEST(TravelGallery, Closed) {
    visit(game, "GBR");
    game.open<TravelEventTimeOutDialog>();
}
GALLERY_TEST(TravelGallery, Cheats) {
    visit(game, "GBR");
    game.open<TravelEventCheatDialog>();
}

GALLERY_TEST(TravelGallery, APictureWakes) {
    const TravelStay stay = openPlace(game, "GBR");
    winLevels(stay, 3);
    game.show<TravelEventScreen>(stay, OwnLevels::AFTER_WIN);
    game.wait(1.9);
}

void finish(TestGame& game, std::string_view code) {
    winLevels(openPlace(game, code), 5);
    game.show<TravelEventScreen>(journey()->offered().at(0), OwnLevels::AFTER_WIN);
}
GALLERY_TEST(TravelGallery, Present) {
    finish(game, "GBR");
    game.wait(6);
}
GALLERY_TEST(TravelGallery, Postcard) {
    finish(game, "GBR");
    game->waitFor(getText("tap_to_continue"), 20);
    game->tap(Point{768, 700});
    waitForDialog<TravelEventPostcardDialog>(game);
    game.wait(3);
}
GALLERY_TEST(TravelGallery, PostcardOfAHill) {
    finish(game, "GRH_2");
    game->waitFor(getText("tap_to_continue"), 20);
    game->tap(Point{768, 700});
    waitForDialog<TravelEventPostcardDialog>(game);
    game.wait(3);
}

// ---- in its levels

void begin(TestGame& game, std::string_view code, std::string_view goals = "1:20", int moves = 20) {
    visit(game, code, 2);
    playNext(game, goals, moves);
}

GALLERY_TEST(TravelGallery, BeforeALevel) {
    visit(game, "GBR", 2);
    app()->levelDataProvider->standIn(smallLevel(3, "1:20", 20));
    game->tap("level 3");
    waitForDialog<PreLevelDialog>(game);
}
GALLERY_TEST(TravelGallery, Level) { begin(game, "GBR"); }
GALLERY_TEST(TravelGallery, Leave) {
    begin(game, "GBR");
    game.open<PauseExitDialog>();
}
GALLERY_TEST(TravelGallery, GiveUp) {
    begin(game, "GRH", "1:99", 1);
    beAskedToGiveUp(game);
}
GALLERY_TEST(TravelGallery, Lost) {
    begin(game, "GBR", "1:99", 1);
    loseByGivingUp(game);
    game.wait(2.5);
}
GALLERY_TEST(TravelGallery, MoreLivesAfterTheLastLoss) {
    visit(game, "GBR");
    loseLives(2);
    loseNext(game);
    game.wait(3);
    game->tap(getText("retry_complete_dialog"));
    game.wait(2);
}
GALLERY_TEST(TravelGallery, Won) {
    begin(game, "GBR", "1:3", 4);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    game.wait(2);
}

/// The live calendar's hill. Its levels also count for a race and for the season's pass.
void visitInARace(TestGame& game) {
    joinRace(game, SNAILS);
    passProgress().welcomeShown = seasonPass()->seasons().wasTaught = true;
    const TravelStay stay = journey()->offered().at(0);
    winLevels(stay, 2);
    game.show<TravelEventScreen>(stay);
    game.wait(4);
}

GALLERY_TEST(TravelGallery, BeforeALevelInARace) {
    visitInARace(game);
    app()->levelDataProvider->standIn(smallLevel(3, "1:20", 20));
    game->tap("level 3");
    waitForDialog<PreLevelDialog>(game);
    game.wait(2);
    EXPECT_TRUE(game->sees("x50")) << "A hat's points in the race";
    EXPECT_TRUE(game->sees("0/5")) << "The season's coins";
}
GALLERY_TEST(TravelGallery, LeaveInARace) {
    visitInARace(game);
    playNext(game, "1:20", 20);
    takeThreeHats(game);
    game.wait(1);
    game.open<PauseExitDialog>();
    game.wait(1);
}
GALLERY_TEST(TravelGallery, WonInARace) {
    visitInARace(game);
    winNext(game);
    game.wait(3);
    EXPECT_TRUE(game->sees("5/5"));
}

}  // namespace
}  // namespace game
