#include "tests/support/MonkeyRun.h"

#include <cstdlib>
#include <gtest/gtest.h>

#include "game/app/Application.h"
#include "tools/player/Monkey.h"

namespace game {

namespace {

int setting(const char* name, int otherwise) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : otherwise;
}

bool isPlayable() { return global<Application>() && global<Application>()->wasLoadedToResponsiveState; }

}  // namespace

void runMonkey(const std::function<void(TestGame&)>& prepare, const std::function<void()>& check) {
    const int first = setting("MONKEY_FIRST", 1), end = first + setting("MONKEY_SEEDS", 2);
    for (int seed = first; seed < end && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(join("MONKEY_FIRST=", seed, " MONKEY_SEEDS=1 plays it again"));
        TestGame game;
        game.seed = seed;
        game.isAskedQuestions = true;
        prepare(game);
        player::Monkey monkey{*game, seed};
        monkey.goAway = [&](double seconds) { game.goAway(seconds); };
        if (seed % 2 != 0) monkey.launchAgain = [&] { game.killAndLaunch(); };
        monkey.checks.push_back([&] {
            if (const auto errors = game.takeErrors(); !errors.empty()) throw Error(errors.front());
        });
        if (check)
            monkey.checks.push_back([&] {
                if (isPlayable()) check();
            });
        EXPECT_NO_THROW(monkey.play(60.0 * setting("MONKEY_MINUTES", 5)));
    }
}

}  // namespace game
