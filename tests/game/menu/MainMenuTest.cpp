/*
 * Leads players from the menu to the story, a level or the map, and checks where they arrive. In
 * the fixture, comeBack sets up somebody who has played before, go taps and waits out the change
 * of screen, and isOn and levelNum read the result. The game's data is touched inside game.play,
 * while taps and waits stay outside it. Two tests use a TestGame of their own, since they must
 * change the policy or the screen's size before the game starts.
 */
#include "frondel/Movie.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/levels/FTUEManager.h"
#include "game/levels/files/LevelsManager.h"
#include "game/map/LevelPack.h"
#include "game/menu/MainMenu.h"
#include "game/menu/StoryScreen.h"
#include "game/mobile/consent/PrivacyManager.h"
#include "game/play/LevelScreen.h"
#include "platform/fake/FakePlatform.h"
#include "tests/game/kit/screens/GameWithScreens.h"
#include "tests/support/Experiments.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

class MainMenuTest : public GameWithScreens {
protected:
    /// Somebody who has played before, at the menu.
    void comeBack(int maxDoneLevel, bool hasSeenStory) {
        game.play([&] {
            // The data is in place before the menu is made, so that the menu is built for this
            // player.
            app()->wasNeverPlayed = false;
            appData()->setMaxDoneLevel(maxDoneLevel);
            appData()->needShowStory = !hasSeenStory;
        });
        show(make<MainMenu>());
        waitForGate();
    }
    /// Taps, and waits for the screen to which that leads.
    void go(std::string_view button) {
        game->tap(button);
        game.wait(0.2);
        waitForGate();
    }
    template <typename T>
    bool isOn() {
        // A screen of another class gives a null pointer, and so false; one derived from T counts
        // as T.
        return game.play([] { return !!dynamic_cast<T*>(shown()); });
    }
    int levelNum() {
        return game.play([] { return appData()->levelNum; });
    }

    // Some tests look for these names in the tree as literals. Change both together: a check that
    // a name is absent would go on passing with an outdated one.
    const std::string_view PLAY = "btn_play_main_menu", STORY = "IconStory", SKIP = "story_skip_btn_new",
                           NEXT = "story_next_btn_new";
};

TEST(MainMenuButtonsTest, WaitForThePrivacyPolicy) {
    TestGame game;
    game.hasAcceptedPolicy = false;
    game.start();
    game.wait(3);
    // As if the notice had not come in time.
    game.play([] { app()->layers->dialog->setVisible(false); });
    // With the notice hidden the tap reaches the button, which clicks but must not bring the gate,
    // as the policy has not been accepted yet.
    game->tap("btn_play_main_menu");
    EXPECT_EQ(game.device.audio->started["ClickS"], 1);
    game.play([] {
        EXPECT_FALSE(app()->gate);
        app()->layers->dialog->setVisible(true);
    });
    game.acceptPolicy();
    game->tap("btn_play_main_menu");
    game.play([] { EXPECT_TRUE(app()->gate); });
}

TEST(StoryTest, TheComicFillsTheWidthOfEveryScreen) {
    // A tall phone, about 1 to 2.17, and a tablet of 3 to 4.
    for (const platform::Size screen : {platform::Size{1125, 2436}, platform::Size{1536, 2048}}) {
        TestGame game;
        game.device.device->change().screen = screen;
        game.start();
        game.wait(2);
        game->tap("btn_play_main_menu");
        game.wait(4);
        game.play([] {
            // Found by its place among the children, so another node put in before it would be
            // measured instead.
            const Node* comic = app()->screenManager->currentScreen->content()->childAt(1);
            EXPECT_NEAR(comic->localToGlobal({0, 0}).x, 0, 0.01);
            // The comic is 1536 wide in its own coordinates, so this is its right edge, which must
            // meet that of the stage.
            EXPECT_NEAR(comic->localToGlobal({1536, 0}).x, DeviceInfo::stageWidth(), 0.01);
        });
    }
}

TEST_F(MainMenuTest, LeadsNewPlayersThroughTheStoryIntoTheFirstLevel) {
    EXPECT_THAT(game->tree(), Not(HasSubstr("IconStory")));
    go(PLAY);
    EXPECT_THAT(game->tree(), Not(HasSubstr("story_skip_btn_new")));
    // Three taps turn to the fourth page without leaving the screen. The next one leads on to the
    // level, so it is made by go, which waits for the gate.
    for (int episode = 1; episode < 4; ++episode) {
        game->tap(NEXT);
        game.wait(0.5);
        EXPECT_TRUE(isOn<StoryScreen>());
    }
    go(NEXT);
    EXPECT_TRUE(isOn<LevelScreen>());
    EXPECT_EQ(levelNum(), 1);
}

TEST_F(MainMenuTest, TheBackKeyAsksForTheFirstLevelUntilItComes) {
    go(PLAY);
    game.play([] { appData()->arePlayableLevel = false; });  // the editor's are wanted, and there are none
    // Seven presses less three for the pages leave four requests, with one error each. takeErrors
    // has to collect them, because a reported error fails a test by itself.
    for (int press = 0; press < 7; ++press)
        game.play([&] { game.device.app->keyDown.dispatch({.code = 27}); });
    EXPECT_EQ(game.takeErrors().size(), 4u) << "Three presses turn the pages, each other asks again";
    EXPECT_TRUE(isOn<StoryScreen>());
}

TEST_F(MainMenuTest, LeadsOthersToTheMap) {
    // The story is still owed to this player, even with twelve levels done, and skipping it leads
    // to the map. With the story seen, the same button goes there directly.
    comeBack(12, false);
    go(PLAY);
    ASSERT_TRUE(isOn<StoryScreen>());
    go(SKIP);
    EXPECT_TRUE(isOn<LevelPack>());
    comeBack(12, true);
    go(PLAY);
    EXPECT_TRUE(isOn<LevelPack>());
}

TEST_F(MainMenuTest, ShowsTheStoryAgain) {
    comeBack(12, true);
    go(STORY);
    ASSERT_TRUE(isOn<StoryScreen>());
    game.wait(8);  // it ends by itself, and waits for the player
    EXPECT_TRUE(isOn<StoryScreen>());
    EXPECT_THAT(game->tree(), Not(HasSubstr("story_skip_btn_new")));
    // Called up from the menu, the story leads back to it and not on to the map.
    go(NEXT);
    EXPECT_TRUE(isOn<MainMenu>());
}

TEST_F(MainMenuTest, TheStoryWaitsForTheConsentAndCanStillBeSkipped) {
    // Lets the test decide by a flag whether the consent counts as open.
    struct Asking : PrivacyManager {
        bool consentOpen() const override { return isOpen; }
        bool isOpen = false;
    };
    Ref<Asking> privacy;
    game.play([&] { app()->privacyManager = privacy = make<Asking>(); });
    comeBack(12, true);
    go(STORY);
    privacy->isOpen = true;
    // Long enough for the story to end, as the same wait shows further down. That the skip button
    // is still there means that the story has stood still.
    game.wait(15);
    EXPECT_THAT(game->tree(), HasSubstr("story_skip_btn_new"));
    // The flag changes before the event, so that a listener who asks consentOpen already hears no.
    privacy->isOpen = false;
    game.play([&] { privacy->consentClosed.dispatch(); });
    game.wait(15);
    EXPECT_THAT(game->tree(), Not(HasSubstr("story_skip_btn_new"))) << "It has played to its end";
}

TEST_F(MainMenuTest, LeavesNothingBehind) {
    comeBack(12, true);
    const auto lookAtStory = [&] {
        go(STORY);
        game.wait(0.5);
        go(SKIP);
        game.wait(0.5);  // until the curtain's tip has gone, too
    };
    // The first visit makes what is kept for good, so it is not counted. An object left behind by
    // each later visit would then show as five too many.
    lookAtStory();
    const auto alive = livingObjects();
    for (int i = 0; i < 5; ++i) lookAtStory();
    EXPECT_EQ(livingObjects(), alive);
}

/// An experiment: a new player's next level begins at once, until seven are done.
TEST_F(MainMenuTest, GoesOnWithTheLevelThatWaits) {
    game.play([] {
        joinExperiment("FTUE1", 1);
        FTUEManager::getInstance()->saveUncompletedPreLevelData(
            PreLevelData{.levelNum = 7, .dialogParent = PreLevelData::COMPLETE});
    });
    // Six are done and the seventh waits: the menu hides the story's button, and playing leads
    // straight into the level.
    comeBack(6, true);
    EXPECT_THAT(game->tree(), Not(HasSubstr("IconStory")));
    go(PLAY);
    EXPECT_TRUE(isOn<LevelScreen>());
    EXPECT_EQ(levelNum(), 7);
    // With seven done the usual way is back, story button and map included.
    comeBack(7, true);
    EXPECT_THAT(game->tree(), HasSubstr("IconStory"));
    go(PLAY);
    EXPECT_TRUE(isOn<LevelPack>());
}

TEST_F(MainMenuTest, GoesOnWithTheLevelThatWaitsWhileOthersAreRead) {
    // Asks for a level far from the one that waits, and does nothing with the answer.
    const auto readOther = [] {
        app()->levelsManager->getLevelDataByNumAndPack({std::string(LevelsConfigVO::MAIN_PACK), 5000}, {});
    };
    game.play([] {
        joinExperiment("FTUE1", 1);
        FTUEManager::getInstance()->uncompletedLevel = PreLevelData{.levelNum = 3};
    });
    comeBack(2, true);
    game.play(readOther);
    game.wait(1);
    // Not made by go, so that another read can begin between the tap and the wait for the screen.
    game->tap(PLAY);
    game.play(readOther);
    game.wait(0.2);
    waitForGate();
    EXPECT_TRUE(isOn<LevelScreen>());
}

TEST_F(MainMenuTest, GoesOnWhenTheLevelThatWaitsIsHalfSaved) {
    // Just the number is set, and no dialog parent. 3 follows the two levels done and begins; -1
    // is no level, so the player comes to the map instead.
    for (const int level : {3, -1}) {
        game.play([&] {
            joinExperiment("FTUE1", 1);
            FTUEManager::getInstance()->uncompletedLevel = PreLevelData{.levelNum = level};
        });
        comeBack(2, true);
        go(PLAY);
        EXPECT_TRUE(level == 3 ? isOn<LevelScreen>() : isOn<LevelPack>()) << level;
    }
}

}  // namespace
}  // namespace game
