#pragma once
#include <set>

#include "core/Value.h"
#include "game/app/AppData.h"
#include "tests/support/TestGame.h"

/// What every event has to stand: the program is ended at any moment, its configuration is broken, and the
/// clock is wrong. Stories run inside the game, and begin at a new player's main menu.
namespace game {

struct Story {
    std::function<void()> beforeLaunch = [] {};                      // each time, as for `addEvent`
    std::function<void(TestGame& game)> prepare = [](TestGame&) {};  // saved before all else
    /// What is left to do: who comes back after the end of the program plays it again, from its beginning.
    std::function<void(TestGame& game)> play;
};

/// Changes what is saved, to values that no new player has, and starts the program anew.
void keptByARestart(const std::function<void()>& change, const std::function<bool()>& isKept);

/// Plays the story to its end, and then, for each write of its saves, what is left of it: the program was
/// ended right after that write, and starts anew. In the end the player must own the same, and have paid the
/// same:
///     killedAtEachSave({.prepare = [](TestGame&) { loseLives(3); },
///                       .play = [](TestGame& game) { if (!eventLives()->areFull()) refill(game); }},
///                      [] { return Value::record({{"diamonds", appData()->diamondCount}, …}); });
void killedAtEachSave(const Story& story, const std::function<Value()>& sums);

/// Breaks each field of a configuration in turn, at any depth: it is missing, none, of another type, huge,
/// below 0.
///     spoiled(lanternConfig(), [&](const Value& config) { publish(game, "lantern", config); … });
void spoiled(const Value& config, const std::function<void(const Value& config)>& check);

/// Plays the story under several clocks. It calls `change` in the middle: then a clock that was a day or a
/// year ahead is put right, one that was right is put back by a day, or summer time begins or ends within a
/// minute.
void underClocks(const std::function<void(TestGame& game, const std::function<void()>& change)>& story);

/// Plays the game in every way that the program can be ended while `act` saves, and tells what the next start
/// finds each time.
template <typename Look>
auto outcomesOfKills(
    const std::function<void(TestGame&)>& prepare, const std::function<void(TestGame&)>& act, Look look,
    const std::function<void()>& beforeLaunch = [] {}) {
    std::set<decltype(look())> outcomes;
    for (int writes = 0, unused = 0; unused == 0; ++writes) {
        TestGame game;
        game.beforeLaunch = beforeLaunch;
        game.start();
        prepare(game);
        game.play([] { appData()->write(); });
        game.wait(0.5);
        game.device.files->writesLeft = writes;
        act(game);
        unused = *game.device.files->writesLeft;
        game.takeErrors();  // of the saves that failed
        game.killAndLaunch();
        game.waitForFirstScreen();
        outcomes.insert(game.play(look));
    }
    return outcomes;
}

}  // namespace game
