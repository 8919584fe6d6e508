#include "tests/support/MonkeyRun.h"

#include <gtest/gtest.h>

#include "game/app/Application.h"

namespace game {

namespace {

bool isPlayable() { return global<Application>() && global<Application>()->wasLoadedToResponsiveState; }

}  // namespace

void runMonkey(const std::function<void(TestGame&)>& prepare, const std::function<void()>& check) {
    forEachSeed([&](TestGame& game, double seconds) {
        prepare(game);
        player::Monkey monkey = monkeyFor(game);
        if (check)
            monkey.checks.push_back([&] {
                if (isPlayable()) check();
            });
        monkey.play(seconds);
    });
}

void forEachSeed(const std::function<void(TestGame&, double)>& play) {
    const int first = setting("MONKEY_FIRST", 1), end = first + setting("MONKEY_SEEDS", 2);
    for (int seed = first; seed < end && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(join("MONKEY_FIRST=", seed, " MONKEY_SEEDS=1 plays it again"));
        TestGame game;
        game.seed = seed;
        game.isAskedQuestions = true;
        EXPECT_NO_THROW(play(game, 60.0 * setting("MONKEY_MINUTES", 5)));
    }
}

player::Monkey monkeyFor(TestGame& game) {
    player::Monkey monkey{*game, game.seed};
    monkey.goAway = [&](double seconds) { game.goAway(seconds); };
    monkey.launchAgain = [&] { game.killAndLaunch(); };
    monkey.isKilling = game.seed % 2 != 0;
    monkey.checks.push_back([&] {
        if (const auto errors = game.takeErrors(); !errors.empty()) throw Error(errors.front());
    });
    return monkey;
}

}  // namespace game
