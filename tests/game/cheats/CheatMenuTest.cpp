#include "tests/game/cheats/CheatPlayer.h"

namespace game {
namespace {

TEST(CheatMenuTest, PlayersHaveNeitherCornerNorKeys) {
    TestGame game;
    useDesktop(game);
    game.start();
    game->pressKey('R');
    EXPECT_FALSE(game.play([] { return app()->cheats != nullptr; }));
    EXPECT_THROW(game->tap("cheats"), std::exception);
}

TEST(CheatMenuTest, ALevelIsWonAndTheNextOneGoesOn) {
    TestGame game;
    startWithCheats(game);
    game.startLevel(28);
    cheat(game, "win 3 star");
    game.wait(3);
    EXPECT_EQ(game.play([] { return appData()->maxDoneLevel(); }), 28);
    EXPECT_EQ(game.play([] { return appData()->getStarCount(28); }), 3);
}

}  // namespace
}  // namespace game
