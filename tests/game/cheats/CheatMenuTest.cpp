/*
 * Drives the developers' cheat menu through a test game, by taps and keys, and then reads the
 * game's state back. Each test builds its own TestGame, starts it with or without cheats, presses
 * buttons by their labels and waits for the effects to arrive before it looks. Questions about the
 * game's globals are wrapped in game.play or game.playThrough, and the helpers that open the menu
 * and press a button there come from CheatPlayer.h. The last test leaves the menu aside and checks
 * the keys that move, scale and turn an object on the screen.
 */
#include "game/app/AppLayers.h"
#include "game/app/Config.h"
#include "game/cheats/CheatDialogs.h"
#include "game/cheats/EditorDoors.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cheats/tools/MemoryTest.h"
#include "game/cheats/windows/StatisticsOverlay.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/LayoutHelper.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/LogRules.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/cheats/CheatPlayer.h"
#include "tests/game/events/build/PlacePlayer.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

// A plain function, so that tests can hand it to game.play as it is.
int maxDoneLevel() { return appData()->maxDoneLevel(); }

// True for a board of this level on which nothing is decided yet, so a finished board of the same
// number does not pass for a restarted one. loc() is asked first because it can be null.
bool isNewBoard(TestGame& game, int level) {
    return game.play([=] { return loc() && appData()->levelNum == level && !loc()->outcome.isDecided(); });
}

TEST(CheatMenuTest, PlayersHaveNeitherCornerNorKeys) {
    TestGame game;
    // With a keyboard in place, the silence after the key press below is due to the missing cheats
    // and not to the device.
    useDesktop(game);
    game.start();
    game->pressKey('T');
    EXPECT_FALSE(game.play([] { return app()->cheats != nullptr; }));
    // A tap throws when it finds nothing with that label, which is how the missing corner is
    // proved.
    EXPECT_THROW(game->tap("cheats"), std::exception);
}

TEST(CheatMenuTest, APlayerWhoseSaveAllowsItTriesOutFourAdvertsAndHasNoKeys) {
    TestGame game;
    useDesktop(game);
    game.start();
    game.play([] {
        // The flag has to be saved and the program launched anew, because the test is about what a
        // save allows at the start. hasCheats stays unset throughout.
        appData()->isAdCheatsActive = true;
        appData()->write();
    });
    game.wait(0.5);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.settle();
    game->pressKey(17);
    game->pressKey('T');
    // Unlike for an ordinary player, app()->cheats exists here, so it can be asked without a null
    // check. Only the keys are dead.
    EXPECT_FALSE(
        game.play([] { return app()->cheats->isMenuOpen() || app()->cheats->isHaveActiveDialogs(); }));
    openCheatMenu(game);
    // Columns times the rows of the first column, which gives the number of buttons as long as the
    // columns are equally long.
    EXPECT_EQ(game.play([] { return cheatMenu().size() * cheatMenu()[0].size(); }), 4);
    EXPECT_TRUE(game->sees("rewarded ad"));
}

TEST(CheatMenuTest, LevelsAreWonLostAndBegunAnew) {
    TestGame game;
    startWithCheats(game);
    game.startLevel(28);
    cheat(game, "win 3 star");
    game.wait(3);
    // The win must reach the saved progress as well as the board, hence both the last level done
    // and its stars are read.
    EXPECT_EQ(game.play(maxDoneLevel), 28);
    EXPECT_EQ(game.play([] { return appData()->getStarCount(28); }), 3);

    cheat(game, "restart");
    game.settle();
    // The level was won a moment ago, so only a board made anew can be undecided.
    EXPECT_TRUE(isNewBoard(game, 28));
    cheat(game, "preDefeat");
    game.wait(2);
    EXPECT_TRUE(game.play([] { return loc()->outcome.isPreDefeated; }));

    cheat(game, "next level");
    game.settle();
    game.wait(1);
    EXPECT_TRUE(isNewBoard(game, 29));
    // isNewBoard went by the number in the player's data. This asks the board itself, so the two
    // cannot drift apart unnoticed.
    EXPECT_EQ(game.play([] { return loc()->levelData.num; }), 29);
}

TEST(CheatMenuTest, AnEventsLevelCountsInTheEventAlone) {
    TestGame game;
    startWithCheats(game);
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(2, 5);
        game.show<BuildEventLocationScreen>();
        cheat(game, "next level");
        // The event keeps a count of its own. It stands at 3 after the win, while the player's
        // progress on the map remains 17, so a win booked in the wrong place would show in one of
        // the two.
        EXPECT_EQ(buildManager()->eventData().maxDoneLevel, 3);
        EXPECT_EQ(maxDoneLevel(), 17);
        game.settle();
        EXPECT_TRUE(buildPlace());
    });
}

TEST(CheatMenuTest, BetweenTwoScreensADialogHasNothingToActOn) {
    TestGame game;
    startWithCheats(game);
    cheat(game, "Welcome Back");
    game.wait(1);
    // Held until the end of the test, so the screen asked for next cannot finish loading and the
    // game stays without a current screen.
    const Hold slowness = game.device.time->holdBackgroundWork();
    game.play([] { EditorDoors::get().browser(); });
    EXPECT_TRUE(game.play([] { return app()->screenManager->currentScreen == nullptr; }));
    // No expectation follows, since the tap is the test: the button has to be there and pressing
    // it must not throw, though there is no screen to put a dialog on.
    game->tap("Open Dialog");
}

TEST(CheatMenuTest, ProgressEndsAtTheLastLevel) {
    TestGame game;
    startWithCheats(game);
    game.play([] {
        // Ten more levels from here would pass the end by about five, so the cheat has to stop at
        // LEVEL_COUNT and still give that level its stars.
        playUpTo(Config::LEVEL_COUNT - 5);
        app()->goToMap();
    });
    game.wait(1);
    game.settle();
    cheat(game, "open next 10");
    EXPECT_EQ(game.play(maxDoneLevel), Config::LEVEL_COUNT);
    EXPECT_EQ(game.play([] { return appData()->getStarCount(Config::LEVEL_COUNT); }), 3);
}

/// Whatever becomes of the answers, and of the program.
TEST(CheatMenuTest, DiamondsArriveOnce) {
    TestGame game;
    startWithCheats(game);
    game.wait(5);
    // Set before the button is pressed, so the first attempt to tell the server falls into the
    // forgetful time. The flag is lifted only after the new launch, and the sync that follows has
    // to settle the matter.
    game.device.backend->isForgetful = true;
    openCheatMenu(game);
    game->tap("diamonds +200");
    game.wait(20);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.device.backend->isForgetful = false;
    game.play([] { app()->cloudManager->syncPlayerData(); });
    game.wait(60);
    // One grant on top of the starting sum. A grant repeated after the launch would make it 400
    // more, and a lost one would leave the starting sum. Player and server must agree on it.
    const int owned = AppData::START_DIAMOND_COUNT + 200;
    EXPECT_EQ(game.play([] { return DiamondsManager::getInstance()->diamondCount(); }), owned);
    EXPECT_EQ(game.device.backend->rows("Player").front()["newDiamonds"], owned);
}

TEST(CheatMenuTest, AWeekPassesAndComesBack) {
    TestGame game;
    startWithCheats(game);
    const auto now = [] { return app()->onlineTimeManager->getTimeNow(); };
    // Taken before the menu is opened, so the waits of the test count too: 1 second in cheat, 1
    // after it and 7 times 0.5 while pressing, 5.5 in all. That is why a minute of tolerance is
    // allowed, which is still far less than one day's step.
    const double before = game.play(now);
    const auto press = [&](std::string_view button) {
        for (int day = 0; day < 7; ++day) {
            game->tap(button);
            game.wait(0.5);
        }
    };
    cheat(game, "OnlineTimeCheats");
    game.wait(1);
    press("Add 1 Day");
    EXPECT_NEAR(game.play(now) - before, 7.0 * TimeUtils::DAY, TimeUtils::MINUTE);
    press("Remove 1 Day");
    EXPECT_NEAR(game.play(now) - before, 0, TimeUtils::MINUTE);
}

TEST(CheatMenuTest, WhoWritesPressesNoCheat) {
    TestGame game;
    startWithCheats(game);
    game.open<ChangeNameDialog>();
    // The reference keeps the screen object alive, so it can still be asked afterwards whether the
    // game has disposed of it.
    const Ref<Screen> before = game.play([] { return app()->screenManager->currentScreen; });
    // The first four are the codes of R, T, X and E, letters that may well occur in a name.
    // Neither the menu, nor a cheat's dialog, nor a change of screen may come of them.
    for (const int key : {82, 84, 88, 69, 17}) game->pressKey(key);
    game.wait(1);
    EXPECT_FALSE(before->isDisposed());
    EXPECT_FALSE(
        game.play([] { return app()->cheats->isMenuOpen() || app()->cheats->isHaveActiveDialogs(); }));
}

TEST(CheatMenuTest, TheEditorsDoorsAreThereOnceItSuppliesThem) {
    TestGame game;
    startWithCheats(game);
    // Emptied first, because the doors are global and may have been filled before this test.
    // Without a browser door the menu must leave its button out.
    game.play([] { EditorDoors::get() = {}; });
    openCheatMenu(game);
    EXPECT_FALSE(game->sees("EDITOR"));
    int visits = 0;
    game.play([&] { EditorDoors::get().browser = [&] { ++visits; }; });
    game->pressKey('L');  // which also closes the menu
    game.wait(1);
    cheat(game, "EDITOR");
    // One visit by the key and one by the button, both through the same door.
    EXPECT_EQ(visits, 2);
}

TEST(CheatMenuTest, AnErrorIsShownToItsDeveloperOnce) {
    TestGame game;
    startWithCheats(game);
    for (int time = 0; time < 2; ++time) {
        game.play([] { Context::current().report(Error("The sledge has no bells")); });
        game.wait(1);
    }
    // Both reports are recorded, yet one OK is enough to clear the screen: the second, equal error
    // must not have put up another window behind the first.
    EXPECT_EQ(game.takeErrors().size(), 2);
    EXPECT_TRUE(game->sees("message: The sledge has no bells"));
    game->tap("window OK");
    game.wait(1);
    EXPECT_FALSE(game->sees("The sledge"));
}

TEST(CheatMenuTest, StatisticsAreCountedOnlyWhileTheyAreShown) {
    TestGame game;
    startWithCheats(game);
    game.play(StatisticsOverlay::show);
    EXPECT_TRUE(game->sees("MiB textures"));
    // A weak reference does not keep the node alive, so it turns false once the overlay is really
    // destroyed and not merely hidden.
    const Weak<Node> shown = game.play([] { return app()->layers->fps->childByName("statistics"); });
    game.play(StatisticsOverlay::toggle);
    game.wait(0.1);
    EXPECT_FALSE(shown) << "nobody counts any more";
}

TEST(CheatMenuTest, TheMemoryTestComesBackToTheMapAndTellsWhatGrew) {
    TestGame game;
    startWithCheats(game);
    game.play([] {
        playUpTo(40);
        singleton<MemoryTest>()->start();
    });
    // The test walks through the game by itself, and the wait has to outlast the whole walk before
    // its report can be read.
    game.wait(120);
    EXPECT_TRUE(game->sees("Grown since the first look at the map"));
    EXPECT_TRUE(game.play([] { return LevelPack::current() != nullptr; }));
}

TEST(CheatMenuTest, AllDataIsClearedBehindACover) {
    TestGame game;
    startWithCheats(game);
    game.play([] { playUpTo(40); });
    // Slow answers keep the clearing under way while the next lines try to open the menu, which
    // must stay shut meanwhile.
    game.device.backend->delayMilliseconds = 300;
    cheat(game, "clear data");
    openCheatMenu(game);
    EXPECT_FALSE(game.play([] { return app()->cheats->isMenuOpen(); }));
    game.wait(10);
    EXPECT_EQ(game.play(maxDoneLevel), 0);
    // The cover has to be gone again, or it would lie over the new game for good.
    EXPECT_EQ(game.play([] { return app()->layers->superDialog->childCount(); }), 0);
    // With the data gone, the player counts as new and is asked for consent again.
    game.acceptPolicy();
}

TEST(CheatMenuTest, APackOfGroupBShowsWhereverPacksDo) {
    TestGame game;
    startWithCheats(game);
    game.startLevel(28);
    game.wait(3);
    const auto choose = [&](std::string_view window) {
        // Takes back the pack chosen before, so the second call starts from the same state as the
        // first and cannot pass thanks to the first one's choice.
        game.play([] {
            raisePack("{}");
            appData()->currentStarterPack = {};
            showDialog(app(), createCheatDialog("Starter Packs"));
        });
        game.wait(1);
        game->tap("Set:GroupBSegment3");
        game->tap("Open UI's dialog");
        game.wait(1);
        game->tap(window);
        game.wait(2);
    };
    const auto hasPack = [&] { return game->sees("60%"); };
    choose("DS:Blue with Bomb");
    EXPECT_TRUE(hasPack());
    // Closes the first window, whose 60% would otherwise satisfy the second check as well.
    game->pressBack();
    game.wait(1);
    choose("PD:Blue with Bomb");
    EXPECT_TRUE(game.play([] { return loc()->outcome.isPreDefeated; }));
    EXPECT_TRUE(hasPack());
}

TEST(CheatMenuTest, DetailsTellWhoAsksTheServerForWhat) {
    TestGame game;
    startWithCheats(game);
    const auto told = [&] {
        game.play([] {
            // Cleared before each request, so the second answer holds nothing from the first.
            Log::clearDevLogs();
            app()->parseDB->saveWarning("Is anybody there?", "test");
        });
        game.wait(2);
        return game.play([] { return Log::traceMessages(); });
    };
    EXPECT_EQ(told().find("AppWarning"), std::string::npos);
    game.play([] { LogRules::get().debugParseCalls = true; });
    const std::string details = told();
    EXPECT_THAT(details, testing::HasSubstr("POST"));
    EXPECT_THAT(details, testing::HasSubstr("saveWarning"));
    // The open end matches any status from 200 to 209, so it is enough that the server took the
    // record.
    EXPECT_THAT(details, testing::HasSubstr("classes/AppWarning: 20"));
    // The details name the call and its outcome but leave out the text that was sent.
    EXPECT_EQ(details.find("Is anybody there?"), std::string::npos);
}

// ---- placing by keys

TEST(LayoutKeysTest, ArrowsMoveScaleAndTurnWhatIsHeld) {
    // Codes of keys as pressKey takes them. The same arrows move at first, scale after F2 and turn
    // after F3, so the order of the presses below matters.
    constexpr int UP = 38, RIGHT = 39, F2 = 113, F3 = 114, KEYPAD_5 = 101;
    TestGame game;
    startWithCheats(game);
    game->pressKey('H');
    const Node* square = game.play([] { return LayoutHelper::objectToOperate(); });
    const Point start = square->position();
    game->pressKey(RIGHT);
    EXPECT_EQ(square->position(), start + Point(10, 0));
    game->pressKey(KEYPAD_5);
    EXPECT_EQ(square->pivotX(), 50);
    game->pressKey(F2);
    // The scale starts at 1 and each press adds 0.05. Sums of such fractions are not exact, hence
    // the comparison for doubles.
    for (const double scale : {1.05, 1.1, 1.15}) {
        game->pressKey(UP);
        EXPECT_DOUBLE_EQ(square->scaleY(), scale);
    }
    game->pressKey(F3);
    game->pressKey('4');
    game->pressKey(RIGHT);
    // A single press turns by 30 degrees here, while rotation() answers in radians.
    EXPECT_DOUBLE_EQ(square->rotation(), toRadians(30));
}

}  // namespace
}  // namespace game
