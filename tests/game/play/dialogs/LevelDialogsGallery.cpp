#include "game/calendar/Events.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/calendar/LossBadge.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/booking/LevelModes.h"
#include "game/names/KitArt.h"
#include "game/play/boosterShop/BoosterShopDialog.h"
#include "game/play/dialogs/AllLevelsDoneDialog.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/DefaultPreDefeatClose.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/game/play/dialogs/InALevel.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

int aHardLevel() {
    int level = 200;
    while (!isLevelHard(level)) ++level;
    return level;
}

void openBefore(TestGame& game, const LevelData& level) {
    game.startLevel(level);
    game.open<PreLevelDialog>(
        PreLevelData{.levelNum = appData()->levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
}

void beOutOfMoves(TestGame& game, int timesBefore, int level = 28) {
    game.startLevel(smallLevel(level, "1:3 2:25 4:30", 1));
    loc()->outcome.preDefeatCount = timesBefore;
    takeThreeHats(game);
    waitForDialog<PreDefeatDialog>(game);
}

void askToGiveUp(TestGame& game, int timesBefore, int level = 28) {
    beOutOfMoves(game, timesBefore, level);
    game->pressBack();
    waitForDialog<DefaultPreDefeatClose>(game);
}

void lose(TestGame& game, int level) {
    askToGiveUp(game, 0, level);
    game->pressBack();
    waitForDialog<DefeatDialog>(game);
}

void win(TestGame& game, int level) {
    game.startLevel(smallLevel(level, "1:3", 3));
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
}

GALLERY_TEST(LevelDialogsGallery, BeforeALevel) {
    appData()->stars[27] = 2;
    openBefore(game, smallLevel(28, "1:30 3:120", 20));
}

GALLERY_TEST(LevelDialogsGallery, BeforeAHardLevelWithCandy) {
    appData()->collectiblesLevels = {aHardLevel()};
    openBefore(game, smallLevel(aHardLevel(), "1:30 2:25 3:20 4:15", 20));
    game.wait(1);
    game->tap("candyMark");
    game.wait(1);
}

GALLERY_TEST(LevelDialogsGallery, BeforeALevelOfObstacles) {
    openBefore(game, levels::readLevel(R"(goals snow ice walls
        ooooooo 1111111 .......
        ooooooo ....... ..111..
        oCoooIo ....... .......
        ooooooo ....... .......
        XXXoXXX ....... .......)"));
}

GALLERY_TEST(LevelDialogsGallery, OutOfMoves) { beOutOfMoves(game, 0); }
GALLERY_TEST(LevelDialogsGallery, OutOfMovesAgain) { beOutOfMoves(game, 1); }
GALLERY_TEST(LevelDialogsGallery, OutOfMovesAFourthTime) { beOutOfMoves(game, 3); }

GALLERY_TEST(LevelDialogsGallery, OutOfMovesWithAVideo) {
    allowAdverts();
    beOutOfMoves(game, 0);
}

GALLERY_TEST(LevelDialogsGallery, GiveUp) { askToGiveUp(game, 0); }

GALLERY_TEST(LevelDialogsGallery, GiveUpACandy) {
    appData()->collectiblesLevels = {28};
    askToGiveUp(game, 2);
}

GALLERY_TEST(LevelDialogsGallery, Lost) { lose(game, 28); }

GALLERY_TEST(LevelDialogsGallery, LostAHardLevelWithCandy) {
    appData()->wasAnyPurchase = true;
    appData()->collectiblesLevels = {aHardLevel()};
    lose(game, aHardLevel());
}

GALLERY_TEST(LevelDialogsGallery, Greeting) {
    game.startLevel(smallLevel(28, "1:3", 3));
    takeThreeHats(game);
    waitUntil(game, [] { return loc()->outcome.isPreCompleted; });
    game.wait(0.7);
}

GALLERY_TEST(LevelDialogsGallery, Won) {
    win(game, 28);
    game.wait(2.5);
}

GALLERY_TEST(LevelDialogsGallery, WonAtTheBeginning) {
    game.startLevel(smallLevel(15, "1:3", 3));
    appData()->arePlayableLevel = false;
    appData()->setMaxDoneLevel(2);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    game.wait(0.6);
}

GALLERY_TEST(LevelDialogsGallery, WonACandyOnAHardLevel) {
    appData()->completeButtonNum = 3;
    appData()->collectiblesLevels = {aHardLevel()};
    win(game, aHardLevel());
    game.wait(2.25);
}

GALLERY_TEST(LevelDialogsGallery, Leave) {
    appData()->collectiblesLevels = {28};
    game.startLevel(smallLevel(28, "1:30", 20));
    game.open<PauseExitDialog>();
}

/// An event in which diamonds would be left behind.
struct SomethingToLose : LevelDialogEvents::Row {
    Ref<View> createLossBadge() override {
        return make<LossBadge>(ImageUtil::createNewImage(app()->uiAtlas, ui::diamonds), 12);
    }
};

GALLERY_TEST(LevelDialogsGallery, LeaveMuchBehind) {
    for (const char* name : {"one", "another"})
        addEvent({.name = name, .aroundLevel = makes<SomethingToLose>});
    appData()->collectiblesLevels = {28};
    game.startLevel(smallLevel(28, "1:30", 20));
    game.open<PauseExitDialog>();
}

GALLERY_TEST(LevelDialogsGallery, NotLoaded) {
    showDialog<PreLevelDialog>(app(), PreLevelData{99999, PreLevelData::LEVEL_PACK});
    game.wait(3);
    EXPECT_EQ(game.takeErrors().size(), 1u);
}

GALLERY_TEST(LevelDialogsGallery, AllLevelsDone) { game.open<AllLevelsDoneDialog>(); }

void openShop(TestGame& game, int booster) {
    game.startLevel(smallLevel(28, "1:30", 20));
    game.open<BoosterShopDialog>(booster);
}

GALLERY_TEST(LevelDialogsGallery, ShopOfBombs) { openShop(game, 1); }
GALLERY_TEST(LevelDialogsGallery, ShopOfCrossBombs) { openShop(game, 2); }
GALLERY_TEST(LevelDialogsGallery, ShopOfColorBombs) { openShop(game, 3); }
GALLERY_TEST(LevelDialogsGallery, ShopOfMittens) { openShop(game, 4); }

}  // namespace
}  // namespace game
