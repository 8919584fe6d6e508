/*
 * Looks at the tree twice, 0.2 seconds after the launch and once the first screen is there, to see
 * the start picture come and go.
 */
#include <gmock/gmock.h>

#include "project/app/Application.h"
#include "project/screen/ScreenManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

TEST(StartTest, ShowsTheStartPictureUntilTheFirstCurtainHasClosed) {
    TestGame game;
    game.launch();
    game.wait(0.2);
    EXPECT_THAT(game->tree(), HasSubstr("StartUp_9_16_HD"));
    game.waitForFirstScreen();
    EXPECT_THAT(game->tree(), Not(HasSubstr("StartUp_")));
}

}  // namespace
}  // namespace game
