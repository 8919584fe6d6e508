#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "tests/support/MonkeyRun.h"
#include "tools/player/Monkey.h"

namespace game {
namespace {

TEST(MonkeyTest, PlaysAsANewPlayer) {
    runMonkey([](TestGame& game) {
        game.hasAcceptedPolicy = false;
        game.launch();
    });
}

TEST(MonkeyTest, PlaysALevelWithDiamondsToSpend) {
    const auto prepare = [](TestGame& game) {
        game.start();
        game.play([] { appData()->diamondCount = 5000; });
        game.startLevel(12);
    };
    runMonkey(prepare, [] {
        if (appData()->diamondCount < 0) throw Error("The player is in debt");
    });
}

TEST(MonkeyTest, FindsADeadEnd) {
    TestGame game;
    game.start();
    game.settle();
    game.play([] { global<Display>()->stop(); });
    game.play([] { global<Display>()->root()->setVisible(false); });
    player::Monkey monkey{*game, 1};
    EXPECT_THAT([&] { monkey.play(120); }, testing::ThrowsMessage<Error>(testing::HasSubstr("A dead end")));
}

}  // namespace
}  // namespace game
