/*
 * Follows the way from a request for a level to the screen that opens, or to the map when none
 * can. Two packs are shipped before the game starts, with 11 moves in one and 22 in the other, so
 * the moves of the open level show its pack. Most tests go through resolve, which waits until the
 * change of screens is over, and then look at the screen or the board.
 */
#include "game/board/GameLocation.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/map/LevelPack.h"
#include "tests/game/events/common/SomeOwnLevels.h"
#include "tests/game/levels/LevelsTest.h"

namespace game {
namespace {

class PreLevelPlayResolverTest : public LevelsTest {
protected:
    void SetUp() override {
        ship("config", configFile({group(1), group(1, 9, "JPN", "levels/travel.json")}));
        ship("main", packFile(11));
        ship("travel", packFile(22, "JPN"));
        game.start();
        game.show<LevelPack>(LevelPackInitData());
    }
    template <typename Resolver = PreLevelPlayResolver>
    void resolve(int levelNum, int origin) {
        game.play([&] { make<Resolver>()->resolveAction({.levelNum = levelNum, .dialogParent = origin}); });
        game.wait(1);  // for the server, which may know of a level that isn't here
        game.settle();
    }
    bool isOnMap() {
        return game.play(
            [] { return dynamic_cast<LevelPack*>(app()->screenManager->currentScreen.get()) != nullptr; });
    }
};

TEST_F(PreLevelPlayResolverTest, AfterAWinTheNextLevelOpensWithItsCandyOrTheMap) {
    game.play([] {
        appData()->levelNum = 1;
        appData()->collectiblesLevels = {2};
    });
    resolve(2, PreLevelData::COMPLETE);
    // The candy lies on level 2, so the board must be set up with it.
    EXPECT_TRUE(game.play([] { return loc()->levelData.num == 2 && loc()->setup.isCollectible; }));
    // Cancelling leaves the open level alone when the request came from the map, and leads to the
    // map after a win.
    resolve<PreLevelCancelPlayResolver>(3, PreLevelData::LEVEL_PACK);
    EXPECT_FALSE(isOnMap());
    resolve<PreLevelCancelPlayResolver>(3, PreLevelData::COMPLETE);
    EXPECT_TRUE(isOnMap());
}

TEST_F(PreLevelPlayResolverTest, TheLevelThatWasAskedForOpensAndNoButtonOfTheMapActsMeanwhile) {
    game.play([] {
        appData()->levelNum = 1;
        // Called directly, since resolve would wait until the level is open and miss the time in
        // between.
        make<PreLevelPlayResolver>()->resolveAction(
            {.levelNum = 2, .dialogParent = PreLevelData::LEVEL_PACK});
    });
    game.wait(0.2);
    ASSERT_TRUE(isOnMap());
    EXPECT_TRUE(game.play([] { return app()->screenManager->currentScreen->isTouchLocked(); }));
    game.settle();
    EXPECT_EQ(game.play([] { return loc()->levelData.num; }), 2);
}

TEST_F(PreLevelPlayResolverTest, AnEventsLevelComesFromItsPackAndTakesALifeOnlyWhenItOpens) {
    // Static, so that the event's functions can use it without a capture. It is set again below
    // for each run of the test.
    static int lives;
    lives = 1;
    game.play([] {
        addEvent(withLevels({GameMode::TRAVEL_EVENT}, [](OwnLevels& levels) {
            levels.pack = [] { return std::string("JPN"); };
            levels.start = [](int) -> Ref<Screen> {
                // The count goes down even when no life is left, so a start too many shows up as a
                // negative number.
                return lives-- > 0 ? make<LevelScreen>(GameMode::TRAVEL_EVENT) : nullptr;
            };
        }));
        GameMode::set(GameMode::TRAVEL_EVENT);
    });
    // The pack has no level 3. The failure must come before start is called, so the life is still
    // there.
    resolve(3, PreLevelData::NONE);
    EXPECT_THAT(game.takeErrors(), testing::SizeIs(1));
    EXPECT_EQ(lives, 1);
    resolve(2, PreLevelData::NONE);
    EXPECT_EQ(game.play([] { return loc()->levelData.moves; }), 22);
    EXPECT_EQ(lives, 0);

    bool hasStayed = false;
    game.play([&] {
        // No life is left, so start gives no screen, and the callback reports that the player
        // stays.
        make<PreLevelPlayResolver>(always([&] {
            hasStayed = true;
        }))->resolveAction({.dialogParent = PreLevelData::AGAIN});
    });
    game.wait(0.1);
    EXPECT_TRUE(hasStayed);
    lives = 1;
    // The reference keeps the old screen alive, so that it can still be asked whether it was
    // disposed.
    const Ref<Screen> before = game.play([] { return app()->screenManager->currentScreen; });
    game.play(recreateScreen);
    game.wait(0.1);
    game.settle();
    // Opening the level anew costs exactly one life, as the first start did.
    EXPECT_TRUE(before->isDisposed() && lives == 0);
}

TEST_F(PreLevelPlayResolverTest, WhatCantBePlayedLeavesThePlayerOnAMapThatWorks) {
    using testing::HasSubstr;
    game.play([] { appData()->levelNum = 3; });
    resolve(3, PreLevelData::LEVEL_PACK);
    EXPECT_THAT(game.takeErrors(), testing::ElementsAre(HasSubstr("Level data == null")));
    EXPECT_TRUE(isOnMap() && game->sees("stuck in the snow"));
    // A level that does exist still opens afterwards, so the failed request has left no lock on
    // the map.
    game.startLevel(1);
    EXPECT_FALSE(isOnMap());
}

}  // namespace
}  // namespace game
