/*
 * Checks that the rules dialog moves from text to text by taps and heeds the back key only where
 * canSkip allows it.
 */
#include "game/events/common/HowToPlayDialog.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

MAP_TEST(HowToPlayDialogTest, TellsOneThingAfterTheOtherBeforeATapClosesIt) {
    enter();
    const HowToPlay rules{.title = "Rules",
                          .texts = {{.text = "First"}, {.text = "Last", .middle = {0, 300}, .seconds = 2}},
                          .canSkip = false};
    showDialog<HowToPlayDialog>(map(), rules);
    game.wait(1);
    EXPECT_TRUE(game->sees("First") && !game->sees("Last"));
    game->tap("continue");
    // With canSkip false this key must neither close the dialog nor pass over the last text, which
    // the next tap ends.
    game->pressBack();
    game.wait(2);
    EXPECT_TRUE(game->sees("Last"));
    EXPECT_THAT(dialogs(), ElementsAre("HowToPlayDialog"));
    game->tap("continue");
    game.wait(0.5);
    EXPECT_THAT(dialogs(), IsEmpty());

    HowToPlay quick = rules;
    quick.canSkip = true;
    showDialog<HowToPlayDialog>(map(), quick);
    game.wait(0.1);
    // Only the first text has been shown so far, yet the back key ends everything.
    game->pressBack();
    game.wait(0.5);
    EXPECT_THAT(dialogs(), IsEmpty());
}

}  // namespace
}  // namespace game
