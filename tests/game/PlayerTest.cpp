#include <gmock/gmock.h>

#include "game/kit/dialogs/InfoDialog.h"
#include "tests/game/shop/Shopper.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

/// The shop's list hears every touch on the stage, so somebody always listens.
TEST(PlayerTest, ATapUnderADialogsDarkGroundFails) {
    TestGame game;
    game.start();
    openShopOnMap(game);
    game.play([] { showDialog<InfoDialog>(app(), "In the way"); });
    waitForDialog<InfoDialog>(game);
    EXPECT_THAT([&] { game->tap("kvl_common_1"); }, ThrowsMessage<Error>(HasSubstr("doesn't reach")));

    game->pressBack();
    game.wait(1.5);
    game->tap("kvl_common_1");
    game.wait(0.1);
    EXPECT_TRUE(game.device.prompt->question());
}

}  // namespace
}  // namespace game
