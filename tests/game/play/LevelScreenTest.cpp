/*
 * Checks the level screen from its start to victory or defeat: how it runs the board, awards
 * stars, offers moves or packs and lays itself out. Most tests start from the fixture's running
 * level and raise the board's own events instead of playing to the end. The state of the game is
 * read inside game.play, and waits between the calls let screens and dialogs follow.
 */
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/board/Engine.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/play/LevelScreen.h"
#include "game/play/boosters/BonusIcon.h"
#include "game/play/boosters/BoosterBar.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/StarProgress.h"
#include "game/play/hud/TaskPanel.h"
#include "game/shop/offers/views/StarterPackDialog.h"
#include "tests/game/events/common/SomeOwnLevels.h"
#include "tests/game/kit/dialogs/GameWithDialogs.h"
#include "tests/game/play/dialogs/InALevel.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;

// Opens a level for every test, and replay replaces it with a fresh one, so nothing done to the
// old board carries over.
class LevelScreenTest : public GameWithDialogs {
protected:
    LevelScreenTest() { replay(); }

    // Takes a pointer to the event and not the event itself, because the board is looked up only
    // inside the game and changes with each replay. The second afterwards gives the dialogs time
    // to come.
    void happen(EventSender<> GameLocation::*event) {
        game.play([&] { (loc()->*event).dispatch(); });
        game.wait(1);
    }
    bool canBePlayed() {
        return game.play([] { return loc()->engine->isRunning(); });
    }
    template <typename T>
    bool isOpen() {
        return game.play([] { return shown()->isHaveDialogByClass<T>(); });
    }
    static GameLocation* board() { return loc(); }
    void replay() { game.startLevel(15); }
};

TEST_F(LevelScreenTest, StepsTheBoardUntilItIsWon) {
    struct Element : Controller {
        void step() override { ++steps; }
        int steps = 0;
    };
    // These references keep the elements alive after the engine has let them go, so that they can
    // still be asked whether they were disposed.
    const Ref<Element> staying = make<Element>(), going = make<Element>();
    going->shouldDestroy = true;
    game.play([&] {
        // The one that is to go stands first, so its removal would show if it cost the next
        // element a step.
        for (Element* element : {going.get(), staying.get()}) board()->engine->addElement(element);
    });
    game.wait(0.5);
    happen(&GameLocation::completedEvent);
    // Half a second at 60 frames makes 30 steps. The second that passes after the victory adds
    // none.
    EXPECT_EQ(staying->steps, 30);
    EXPECT_EQ(going->steps, 1);
    EXPECT_TRUE(going->isDisposed());
    // Leaving the level disposes of whatever its engine still holds.
    replay();
    EXPECT_TRUE(staying->isDisposed());
}

TEST_F(LevelScreenTest, WhoHasBoughtMovesGetsThreeStars) {
    for (const int continues : {0, 1}) {
        replay();
        game.play([&] { board()->outcome.continuesUsed = continues; });
        happen(&GameLocation::completedEvent);
        // Nothing was scored, so a level without bought moves has 0 stars and one with them has 3.
        game.play(
            [&] { EXPECT_EQ(LevelScreen::current()->gameMenu()->starProgress->starCount(), 3 * continues); });
    }
}

TEST_F(LevelScreenTest, OnlyACardLevelsGreetingWaitsForTheTurnsEnd) {
    game.startLevel(smallLevel(28, "1:3", 4));
    game.play([] { addEvent(withLevels(GameMode::CARD_EVENT)); });
    for (const bool isCardLevel : {false, true}) {
        game.show<LevelScreen>(isCardLevel ? GameMode::CARD_EVENT : GameMode::NORMAL);
        takeThreeHats(game);
        // Looks at the first moment the goals are met. Later the board would be at rest in both
        // modes and the check would tell nothing.
        waitUntil(game, [] { return board()->outcome.isPreCompleted; });
        // A normal level greets while the turn still runs, a card level only when the board is at
        // rest.
        game.play([&] { EXPECT_EQ(board()->isBusy(), !isCardLevel); });
    }
}

TEST_F(LevelScreenTest, ALevelWithoutANumberSellsNoMoves) {
    game.play([] { appData()->levelNum = 0; });
    runOutOfMoves(game);
    // Waiting for the defeat first makes sure that the offer of moves was skipped, and is not
    // merely still to come.
    waitForDialog<DefeatDialog>(game);
    EXPECT_FALSE(isOpen<PreDefeatDialog>());
}

TEST_F(LevelScreenTest, ABoosterInTheHandCostsNothingWhenTheLevelIsLeft) {
    game.startLevel(smallLevel(28, "1:99", 20));
    waitUntil(game, [] { return board()->isWaitingForPlayer(); });
    const int before = game.play([] { return appData()->bomb1Count(); });
    game->tap("booster1");
    game.wait(0.5);
    // Proves that the booster really was in the hand, without which the checks after the replay
    // would mean nothing.
    game.play([] { EXPECT_TRUE(board()->target); });
    replay();
    game.play([&] {
        EXPECT_FALSE(board()->target);
        EXPECT_EQ(appData()->bomb1Count(), before);
    });
}

TEST_F(LevelScreenTest, ADefeatAnnouncesAStarterPackThatIsNew) {
    const auto isAnnounced = [&](const char* trigger, bool wasShown) {
        replay();
        game.play([&] {
            raisePack(R"({"view": "purple offer", "diamond": 50})", trigger);
            // Set after the pack has been raised, since the mark belongs to that pack.
            appData()->currentStarterPack["isAnnounceShowedEver"] = wasShown;
        });
        happen(&GameLocation::defeatEvent);
        return isOpen<StarterPackDialog>();
    };
    // A pack is announced only if it is new and came by the right trigger. The first two cases
    // each lack one of these, and the last has both.
    EXPECT_FALSE(isAnnounced("fail_d_bomb", true));
    EXPECT_FALSE(isAnnounced("fail_spend_d_mix", false));
    EXPECT_TRUE(isAnnounced("fail_d_bomb", false));
}

TEST(LevelLayoutTest, TheLargestBoardLiesBetweenGoalsAndBoostersOnEveryScreen) {
    // From squat, 3 to 4, to very tall, about 1 to 2.2, as the room between goals and boosters
    // depends on the shape of the screen.
    constexpr std::pair<int, int> SCREENS[] = {{640, 960}, {1200, 1920}, {1125, 2436}, {1536, 2048}};
    for (const auto& [width, height] : SCREENS) {
        SCOPED_TRACE(height);
        TestGame game;
        // The size has to be set before the start, so that the game is laid out for it from the
        // beginning.
        game.device.device->change().screen = {width, height};
        game.start();
        LevelData level = smallLevel(28, "1:30", 20);
        level.tileMatrixArray.assign(10, std::vector(9, 4));
        game.startLevel(level);
        game.play([] {
            const LevelScreen* screen = LevelScreen::current();
            // The three rectangles are measured in the same coordinates, so they can be compared.
            // As y grows downwards, the frame must begin below the goals and end above the first
            // booster.
            const Rectangle frame = loc()->layers->backMeshBatch->bounds(nullptr),
                            goals = screen->gameMenu()->taskPanel->content()->bounds(nullptr),
                            booster =
                                screen->boosters()->icon(BoosterKind::of(1))->content()->bounds(nullptr);
            EXPECT_GE(frame.y, goals.y + goals.height);
            EXPECT_LE(frame.y + frame.height, booster.y);
        });
    }
}

}  // namespace
}  // namespace game
