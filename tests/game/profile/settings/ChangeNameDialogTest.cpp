/*
 * Types into the nickname dialog and checks what is kept, locally and on the server. The tests
 * begin with openAndErase, which leaves an empty field, and then send text or keys and confirm
 * with Enter or the button.
 */
#include "game/mobile/ads/AdManager.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

constexpr int BACKSPACE = 8, ENTER = 13;

void openAndErase(MapTest& test) {
    test.enter();
    test.game.open<ChangeNameDialog>();
    // As many presses as a name can have letters empty the field whatever name it starts with.
    for (int i = 0; i < ChangeNameDialog::MOST_LETTERS; ++i) test.game->pressKey(BACKSPACE);
}

MAP_TEST(ChangeNameDialogTest, ItTakesSixteenLettersOfThoseThatNamesHave) {
    openAndErase(*this);
    EXPECT_TRUE(game.device.device->isKeyboardOpen);
    EXPECT_FALSE(app()->ads->isBottomAds);
    // The ë, the space, the signs and the control characters are dropped. That leaves eight
    // letters, "ZoѠля_7-", so eight of the ten digits fit into the sixteen and 8 and 9 are cut
    // off.
    game.device.app->typed.dispatch("Zoë @<Ѡля>_7-\x7F\n0123456789");
    EXPECT_TRUE(game->sees("ZoѠля_7-01234567"));
    game->pressKey(ENTER);
    game.wait(1);

    EXPECT_EQ(appData()->userName(), "ZoѠля_7-01234567");
    EXPECT_TRUE(appData()->wasUserNameSavedOnline);
    EXPECT_EQ(game.device.backend->rows("Player").at(0)["nickname"].text(), appData()->userName());
    EXPECT_FALSE(game.device.device->isKeyboardOpen);
    EXPECT_TRUE(app()->ads->isBottomAds);
    EXPECT_TRUE(dialogs().empty());
}

MAP_TEST(ChangeNameDialogTest, ThereIsNoWayOutWithoutAName) {
    openAndErase(*this);
    game->pressKey(ENTER);
    game->tap("ok_blue_icon_btn");
    game->pressBack();
    game->pressBack();
    game.wait(1);
    EXPECT_THAT(dialogs(), testing::ElementsAre("ChangeNameDialog"));
    EXPECT_TRUE(appData()->isDefaultUserName());
}

MAP_TEST(ChangeNameDialogTest, ANameThatTheServerMissesWaitsForTheNextSync) {
    openAndErase(*this);
    // Set beforehand, so that the false expected below can only come from the failed save.
    appData()->wasUserNameSavedOnline = true;
    game.device.backend->isUnreachable = true;
    game.device.app->typed.dispatch("Ada");
    game->tap("ok_blue_icon_btn");
    game.wait(1);
    EXPECT_EQ(appData()->userName(), "Ada");
    EXPECT_FALSE(appData()->wasUserNameSavedOnline);
}

}  // namespace
}  // namespace game
