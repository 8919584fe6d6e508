#include <gtest/gtest.h>

#include "game/board/GameLocation.h"
#include "game/levels/lessons/TipFactory.h"
#include "tests/support/ScreenForBoards.h"
#include "tests/support/TestGame.h"
#include "tools/levels/Play.h"
#include "tools/levels/maker/Lessons.h"

namespace levels {
namespace {

TEST(ShippedLessonsTest, ComeToTheirEndWhateverFalls) {
    constexpr int FIRST_SEED = 5000, SEEDS = 1000;  // none that their boards were chosen by
    game::TestGame game;
    game.start();
    for (const game::TipScript& script : game::TipFactory::scripts()) {
        game.startLevel(script.levelNum);
        const game::LevelData level = game.play([] { return game::loc()->levelData; });
        game.show<game::ScreenForBoards>();
        game.play([&] {
            for (int seed = FIRST_SEED; seed < FIRST_SEED + SEEDS; ++seed)
                ASSERT_EQ(rehearse(level, script, seed).stepsDone, std::ssize(script.steps))
                    << "Level " << script.levelNum << ", seed " << seed;
        });
    }
}

TEST(ShippedLessonsTest, TheFirstThreeGiveThreeStarsWithoutAnEndPhase) {
    game::TestGame game;
    game.start();
    for (const int num : {1, 2, 3}) {
        game.startLevel(num);
        const game::LevelData level = game.play([] { return game::loc()->levelData; });
        game.show<game::ScreenForBoards>();
        int best = 0;
        for (int tryNum = 0; tryNum < 20; ++tryNum)
            best += game.play([&] { return play(level, tryNum, {level.moves}).score; }) >= level.percents[2];
        EXPECT_GE(best, 10) << "Level " << num;
    }
}

}  // namespace
}  // namespace levels
