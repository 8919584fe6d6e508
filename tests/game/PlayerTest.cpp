/*
 * Checks how the test player's tap() picks its target by name or text, and when it refuses. Each
 * test builds a scene in a running game, taps, and looks either at the effect or at the Error that
 * tap() throws. The scenes cover a target under a dialog, two nodes of one name, and two equal
 * texts under a dialog.
 */
#include <gmock/gmock.h>

#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/screens/ScreenManager.h"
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

    // The back key takes the dialog away. The same tap then has to get through, which shows that
    // the dialog was what stopped it and not a wrong name. The question in the prompt is the proof
    // that the button acted.
    game->pressBack();
    game.wait(1.5);
    game->tap("kvl_common_1");
    game.wait(0.1);
    EXPECT_TRUE(game.device.prompt->question());
}

/// They lie side by side in a list, which hears both.
TEST(PlayerTest, AButtonIsTappedInPlaceOfThePictureBesideIt) {
    TestGame game;
    game.start();
    game.settle();
    int taps = 0;
    game.play([&] {
        Group* list = app()->screenManager->currentScreen->content()->addChild(make<Group>());
        // The empty listener makes the list itself hear touches, so a touch on the plain area is
        // heard by somebody too. That alone must not make the area a fit target.
        list->touched().addListener(on(app(), [] {}));
        // Both children bear the same name, and this one is added first, so taking the first match
        // would leave taps at 0.
        list->addChild(makeTouchArea({300, 300, 200, 200}))->setName("lantern");
        TouchButton* button = list->addChild(makeUnseenButton({200, 200}, on(app(), [&] { ++taps; })));
        button->setPosition(300, 600);
        button->setName("lantern");
    });
    game->tap("lantern");
    EXPECT_EQ(taps, 1);
}

TEST(PlayerTest, ATapOnTwinsUnderADialogTellsOfTheDialog) {
    TestGame game;
    game.start();
    game.show<LevelPack>();
    game.play([] {
        // Two dialogs share a text and the third covers them. The name is ambiguous as well as out
        // of reach, and the error has to speak of the reach.
        for (const char* text : {"Twin", "Twin", "In the way"}) showDialog<InfoDialog>(app(), text);
    });
    game.wait(1);
    EXPECT_THAT([&] { game->tap("Twin"); }, ThrowsMessage<Error>(HasSubstr("doesn't reach")));
}

}  // namespace
}  // namespace game
