#include <gtest/gtest.h>

#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/kit/screens/GameBlocker.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

class GameBlockerTest : public testing::Test {
protected:
    GameBlockerTest() {
        game.start();
        game.wait(1);
        game.play([this] {
            blocker = app()->gameBlocker;
            blocker->onDestroyEvent.addListener(always([this] { ++ends; }));
        });
    }

    /// Whether a finger still gets through to the screen.
    bool isOpen() {
        return game.play([] {
            Stage* stage = global<Display>()->stage();
            return !stage->hit({5, 5}) || stage->hit({5, 5}) == stage;
        });
    }

    TestGame game;
    GameBlocker* blocker = nullptr;
    int ends = 0;
};

TEST_F(GameBlockerTest, GoesByItself) {
    game.play([&] { blocker->createBlock(); });
    game.wait(6.9);
    EXPECT_FALSE(isOpen());
    game.wait(0.2);
    EXPECT_TRUE(isOpen());
    EXPECT_EQ(ends, 1);
}

TEST_F(GameBlockerTest, StaysWhenItIsTold) {
    game.play([&] { blocker->createBlock(false); });
    game.wait(60);
    EXPECT_FALSE(isOpen());
    game.play([&] { blocker->destroyBlock(); });
    EXPECT_TRUE(isOpen());
}

TEST_F(GameBlockerTest, LeavesTheMenuToBeSeenBeforeTheInterfaceHasLoaded) {
    game.play([&] {
        ASSERT_FALSE(app()->uiAtlas);
        blocker->createBlock();
        EXPECT_LT(global<Display>()->stage()->hit({5, 5})->alpha(), 1);
    });
}

TEST_F(GameBlockerTest, ASecondOneTakesThePlaceOfTheFirst) {
    game.play([&] { blocker->createBlock(); });
    game.wait(5);
    game.play([&] { blocker->createBlock(); });
    EXPECT_EQ(ends, 1);
    game.wait(5);
    EXPECT_FALSE(isOpen());
    game.play([&] { blocker->destroyBlock(); });
    EXPECT_TRUE(isOpen());
}

}  // namespace
}  // namespace game
