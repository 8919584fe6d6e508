#include <gtest/gtest.h>

#include "project/app/Application.h"
#include "project/screen/ScreenManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

TEST(StartTest, ShowsTheStartPictureUntilTheFirstCurtainHasClosed) {
    TestGame game;
    game.launch();
    game.wait(0.2);
    EXPECT_TRUE(game->sees("StartUp_9_16_HD"));
    game.waitForFirstScreen();
    EXPECT_FALSE(game->sees("StartUp_9_16_HD"));
}

}  // namespace
}  // namespace game
