#pragma once
#include "tests/support/Settings.h"
#include "tests/support/TestGame.h"
#include "tools/player/Monkey.h"

namespace game {

/// Lets the monkey loose on a new game for each seed, and fails at its first find or the game's first error.
/// `prepare` starts the game and brings it to where the monkey is wanted; `check` runs after each act:
///     runMonkey([](TestGame& game) {
///         game.start();
///         game.play([] { appData()->diamondCount = 5000; });
///         game.startLevel(40);
///     }, [] { if (appData()->diamondCount < 0) throw Error("In debt"); });
/// With an even seed the program is never ended, so that what leaks can pile up. For more than a short run:
///     MONKEY_FIRST=1 MONKEY_SEEDS=50 MONKEY_MINUTES=60 ./test LedgerTest
void runMonkey(const std::function<void(TestGame&)>& prepare, const std::function<void()>& check = {});

// Its parts, for a run of another kind.

/// Gives each of those seeds a new game, and tells for how long to play it.
void forEachSeed(const std::function<void(TestGame& game, double seconds)>& play);
/// For a game that was launched. It goes away, kills, and throws the game's errors.
player::Monkey monkeyFor(TestGame& game);

}  // namespace game
