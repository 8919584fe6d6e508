#include <gtest/gtest.h>

#include "tests/game/play/LevelPlayer.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

/// That step has no Skip: the only way on is the booster in the hand, on one cell.
TEST(LessonMonkeyTest, NobodyIsStuckWhereALessonAsksForABoostersTarget) {
    for (const int level : {7, 8, 11, 13})
        runMonkey([level](TestGame& game) {
            game.start();
            game.startLevel(level);
            game.playThrough([&] {
                LevelPlayer player{game};
                player.followTip();
                player.waitForTip();
            });
        });
}

}  // namespace
}  // namespace game
