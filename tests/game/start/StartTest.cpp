/*
 * Starts the game on a fake device and checks what must hold from the first moments on: the start
 * picture, the size of the stage, whether the player is new, configurations that come late, keys
 * during a question, and the single application. Each test builds its own TestGame, because the
 * screen, the network or the prompt has to be set before the game starts.
 */
#include <gmock/gmock.h>

#include "engine/Display.h"
#include "engine/ui/PromptOverlay.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/calendar/Events.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/consent/PrivacyManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

TEST(StartTest, ShowsTheStartPictureUntilTheFirstCurtainHasClosed) {
    TestGame game;
    // Launching and waiting for the first screen are separate steps here, so that the tree can be
    // looked at in between.
    game.launch();
    game.wait(0.2);
    EXPECT_THAT(game->tree(), HasSubstr("StartUp_9_16_HD"));
    game.waitForFirstScreen();
    // Only the common beginning of the names is sought, so no start picture of any shape may be
    // left.
    EXPECT_THAT(game->tree(), Not(HasSubstr("StartUp_")));
}

TEST(StartTest, TheStageIsEquallyWideWhateverFilesTheScreenTakes) {
    // The stage is 1536 wide, so its height is 1536 times screen height over width: 1920 / 1080
    // gives 2730.67. From 1400 to 1401 pixels the scale factor jumps from 2 to 4, while the stage
    // grows by only 1.46.
    const struct {
        platform::Size screen;
        int scaleFactor;
        double height;
    } screens[] = {{{1080, 1920}, 4, 2730.67},
                   {{720, 1280}, 2, 2730.67},
                   {{1050, 1400}, 2, 2048},
                   {{1050, 1401}, 4, 2049.46}};
    for (const auto& [screen, scaleFactor, height] : screens) {
        TestGame game;
        game.device.device->change().screen = screen;
        game.start();
        game.play([&] {
            EXPECT_EQ(DeviceAdapt::scaleFactor(), scaleFactor);
            EXPECT_NEAR(DeviceInfo::stageHeight(), height, 0.01);
            // The screen is halved while the game runs: the width must stay and the height follow.
            // The wider tolerance leaves room for the odd height of 1401.
            game.device.app->resized.dispatch({screen.width, screen.height / 2});
            EXPECT_EQ(global<Display>()->stage()->stageWidth(), 1536);
            EXPECT_NEAR(DeviceInfo::stageHeight(), height / 2, 1);
        });
    }
}

TEST(StartTest, KnowsWhetherThePlayerIsNew) {
    TestGame game;
    game.start();
    game.play([] {
        EXPECT_TRUE(app()->isFirstLaunch());
        EXPECT_TRUE(appData()->wasLeaderboardExclamationUsed);
        EXPECT_EQ(appData()->savedSessionsCount, 1);
        appData()->setMaxDoneLevel(2);
        EXPECT_FALSE(app()->isFirstLaunch());
        // The level is put back, so that after the restart the answer cannot come from level 2
        // being done.
        appData()->setMaxDoneLevel(1);
    });
    game.wait(1);  // a session whose report is never answered is told again
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([] {
        EXPECT_FALSE(app()->isFirstLaunch());
        EXPECT_EQ(appData()->savedSessionsCount, 2);
    });
}

/// As on a new phone that finds its network only after a minute.
TEST(StartTest, WhatIsOnComesAsSoonAsTheServerCanBeReached) {
    TestGame game;
    game.useLiveConfiguration();
    game.device.backend->isUnreachable = true;
    game.device.remoteValues->reachable = false;
    game.start();
    game.wait(60);
    // Two configurations are asked for, and both must be there for a yes.
    const auto hasCome = [&] {
        return game.play([] {
            return !RemoteConfigSlots::instance().expeditionConfig.isNone() &&
                   !eventConfig("season_pass_config").isNone();
        });
    };
    EXPECT_FALSE(hasCome());
    game.device.backend->isUnreachable = false;
    game.device.remoteValues->reachable = true;
    // Nothing is restarted here: once both sources are back, the game has ten seconds to fetch the
    // configurations by itself.
    game.wait(10);
    EXPECT_TRUE(hasCome());
}

TEST(StartTest, HearsNoKeysWhileAQuestionIsTypedInto) {
    TestGame game;
    game.device.prompt->overlay = engine::PromptOverlay::show;
    game.start();
    int keys = 0;
    // Keys enter through the device, as real ones do, so whatever stands between it and the stage
    // can hold them back.
    const auto hit = [&](int code) { game.play([&] { game.device.app->keyDown.dispatch({code}); }); };
    game.play([&] {
        global<Display>()->stage()->keyDown.addListener(always([&] { ++keys; }));
        // The answer is not awaited, so the question stays open while the test goes on to type.
        game.device.prompt->ask({.buttons = {"OK"}, .field = ""}, {}).detach();
    });
    game.wait(0.1);
    constexpr int BACK = 27, ENTER = 13;
    // Both keys fall into the open question, and ENTER answers it. The second ENTER finds no
    // question and is the first key that the stage hears.
    hit(BACK);
    hit(ENTER);
    EXPECT_EQ(keys, 0) << "not even the one that answers";
    hit(ENTER);
    EXPECT_EQ(keys, 1);
}

TEST(StartTest, HasOneApplication) {
    TestGame game;
    game.play([] { EXPECT_FALSE(global<Application>()); });
    game.start();
    game.play([] {
        EXPECT_EQ(app(), app());
        EXPECT_EQ(singleton<PrivacyManager>(), app()->privacyManager.get());
        // A second application must be refused with an error, not take the place of the running
        // one.
        EXPECT_THAT([] { make<Application>(); },
                    testing::ThrowsMessage<Error>("tesk: Singleton rule breached: Application"));
    });
}

}  // namespace
}  // namespace game
