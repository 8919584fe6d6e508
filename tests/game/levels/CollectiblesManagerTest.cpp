/*
 * Plays through the laying of candies over two days. A visit to the map returns the three places,
 * in which -1 stands for an empty one.
 */
#include "game/levels/CollectiblesManager.h"
#include "tests/game/levels/LevelsTest.h"

namespace game {
namespace {

using CollectiblesManagerTest = LevelsTest;
using testing::ElementsAre;

TEST_F(CollectiblesManagerTest, ThreeCandiesAreLaidFromLevel40OnceADay) {
    const auto visitMap = [&](int done) {
        return game.play([&] {
            appData()->setMaxDoneLevel(done);
            CollectiblesManager::tryToInitCollectibles();
            return appData()->collectiblesLevels;
        });
    };
    game.start();
    EXPECT_THAT(visitMap(39), ElementsAre(-1, -1, -1));
    // The places lie 5, 8 and 9 levels past the last one done.
    EXPECT_THAT(visitMap(40), ElementsAre(45, 48, 49));
    game.play([] { CollectiblesManager::removeCollectibleByLevelNum(45); });
    // After 23 hours the old set stays, gap included; the 24th brings a new one, counted from 46.
    game.goAway(23 * 3600);
    EXPECT_THAT(visitMap(46), ElementsAre(-1, 48, 49));
    game.goAway(3600);
    EXPECT_THAT(visitMap(46), ElementsAre(51, 54, 55));
}

}  // namespace
}  // namespace game
