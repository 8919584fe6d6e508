/*
 * Checks that the editor's screen opens under poor conditions: before the interface's atlas has
 * been loaded, and with level data that is ragged, out of range, oversized or empty.
 */
#include <climits>

#include "game/kit/screens/ScreenManager.h"
#include "tests/game/editor/EditorTest.h"

namespace game {
namespace {

TEST(EditorScreenTest, OpenedBeforeTheInterfaceItWaitsForThat) {
    TestGame game;
    game.start();
    const Ref<EditorScreen> screen = game.play([] { return Ref<EditorScreen>(make<EditorScreen>()); });
    ASSERT_FALSE(game.play([] { return app()->uiAtlas; }));
    // Asks again each frame while no change of screen is under way, and gives up after 600 frames
    // instead of hanging.
    for (int frame = 0; frame < 600 && !screen->board(); ++frame) {
        game.play([&] {
            const bool isOnItsWay = app()->screenManager->isChangingProcess() || screen->content();
            if (!isOnItsWay) app()->changeScreen(screen, false);  // a curtain is still open
        });
        game.wait(player::Player::FRAME);
    }
    EXPECT_TRUE(screen->board() && game->sees("play"));
}

using BrokenLevelTest = EditorTest;

TEST_F(BrokenLevelTest, ShowsWhatMakesSenseAndDropsTheRest) {
    LevelData broken;
    broken.tileMatrixArray = {{4, 4, 0, 77, 4}, {4}, {-3, 16, 33, 4, 4, 4, 4}, {}};
    broken.otherTilesData = {{PlacedType::CANDLE, 0, 2},         {PlacedType::CANDLE, -1, 0},
                             {PlacedType::APPLE_PIE, 3, 0},      {PlacedType::SOCK3, INT_MAX, 0},
                             {PlacedType::FIXED_TILE, 0, 0, 99}, {PlacedType::BUBBLE, 1, 4},
                             {PlacedType::GIFT, 0, 0, 9}};
    const auto openIt = [&] {
        // Hands over a copy, so that the editor's mending doesn't reach broken, which is altered
        // and opened again below.
        game.play([&] { editorApp()->open({std::make_shared<LevelData>(broken), {}}); });
        screen = game.show<EditorScreen>();
    };
    openIt();
    // The first row sets the width of 5: the row of one tile is filled up, the row of seven is
    // cut. Tile 77 becomes a plain one, -3 becomes a hole, and the candle at 0,2 gets a floor in
    // place of the 0.
    isNow("ooIoo .....\n o.... .....\n .*ooo ..c..\n .....");
    broken.tileMatrixArray.assign(40, std::vector(40, 4));
    openIt();
    EXPECT_EQ(level().rowCount(), 9);
    EXPECT_EQ(level().colCount(), 9);
    broken.tileMatrixArray.clear();
    openIt();
    EXPECT_EQ(board().tileMatrix.tiles().size(), 16u);
}

}  // namespace
}  // namespace game
