/*
 * Plays the ends of a level without playing its board: the tests dispatch the location's own
 * events and then press the buttons of the dialogs that follow. The fixture opens level 1 and
 * waits for the gate, so each test begins with a board ready for play. What a test wants to know
 * of the location is fetched inside play and handed out through a captured variable.
 */
#include "project/app/AppData.h"
#include "project/dialog/Dialog.h"
#include "project/location/GameLocation.h"
#include "project/screen/LevelScreen.h"
#include "project/screen/levelPack/LevelPack.h"
#include "tests/project/dialog/GameWithDialogs.h"

namespace game {
namespace {

class LevelScreenTest : public GameWithDialogs {
protected:
    LevelScreenTest() {
        game.play([] { app()->data->levelNum = 1; });
        show(make<LevelScreen>());
        waitForGate();
    }

    // Takes a pointer to the member, so that the event is looked up on the location of this
    // moment, which changes with each new level.
    void happen(EventSender<> GameLocation::*event) {
        game.play([&] { (GameLocation::instance()->*event).dispatch(); });
        game.wait(1);
    }
    void go(std::string_view button) {
        game->tap(button);
        game.wait(0.2);
        waitForGate();
    }
    int moves() {
        int moves = 0;
        game.play([&] { moves = GameLocation::instance()->moveProgress->leftMoves; });
        return moves;
    }
    bool canBePlayed() {
        bool canBePlayed = false;
        game.play([&] { canBePlayed = GameLocation::instance()->engine->isRunning(); });
        return canBePlayed;
    }
};

TEST_F(LevelScreenTest, AWonLevelLeadsToTheNext) {
    EXPECT_TRUE(canBePlayed());
    happen(&GameLocation::completedEvent);
    // The second report of the same win must not open a second dialog.
    happen(&GameLocation::completedEvent);
    EXPECT_EQ(openDialogs(), 1u);
    EXPECT_FALSE(canBePlayed());
    go("Continue");
    game.play([] {
        EXPECT_EQ(app()->data->maxDoneLevel(), 1);
        EXPECT_EQ(app()->data->levelNum, 2);
        EXPECT_TRUE(GameLocation::instance());
    });
}

TEST_F(LevelScreenTest, OutOfMovesOneGoesOnOrGivesUp) {
    const int before = moves();
    happen(&GameLocation::preDefeatedEvent);
    // A plain tap, not go, because the level stays and no gate closes.
    game->tap("Continue");
    game.wait(1);
    EXPECT_EQ(openDialogs(), 0u);
    EXPECT_EQ(moves(), before + 5);

    happen(&GameLocation::preDefeatedEvent);
    pressBack();
    game.wait(1);
    EXPECT_TRUE(game->sees("So close!"));
    go("Try again");
    // The five extra moves are gone, as a new try starts with the level's own number.
    EXPECT_EQ(moves(), before);
}

TEST_F(LevelScreenTest, TheBackKeyAsksBeforeItLeaves) {
    pressBack();
    game.wait(1);
    go("Yes");
    game.play([] {
        EXPECT_TRUE(dynamic_cast<LevelPack*>(shown()));
        EXPECT_FALSE(GameLocation::instance());
    });
}

}  // namespace
}  // namespace game
