#pragma once
#include <gmock/gmock.h>
#include <set>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/Language.h"
#include "tests/support/TestGame.h"
#include "tools/levels/LevelText.h"

namespace game {

/// A level in which swapping the first two pieces of the second row takes three hats.
inline LevelData smallLevel(int number, std::string_view goals, int moves) {
    return levels::readLevel(join("level ", number, " goals ", goals, " moves ", moves, R"(
        1234523
        2145234
        1352345
        4523452
        3234523
        2345234
        3452345)"));
}

inline void waitUntil(TestGame& game, const std::function<bool()>& isSo, std::string_view what = "It") {
    for (int look = 0; look < 1200 && !game.play(isSo); ++look) game.wait(0.05);
    if (!game.play(isSo)) throw Error(join(what, " doesn't come"));
}

template <typename T>
T* openDialog() {
    const Screen* screen = app()->screenManager->currentScreen;
    return screen ? screen->getDialogByClass<T>() : nullptr;
}

/// Until it has come, and stands.
template <typename T>
void waitForDialog(TestGame& game) {
    const auto stands = [] { return openDialog<T>() && openDialog<T>()->isReceivingBackButton(); };
    waitUntil(game, stands, typeName<T>());
    game.wait(0.1);
}

inline void swapByFinger(TestGame& game, Cell from, Cell to) {
    const auto onScreen = [&](Cell cell) {
        return game.play([&] { return loc()->toScreen(loc()->centerOf(cell)); });
    };
    game->drag(onScreen(from), onScreen(to), 0.1);
}

inline void takeThreeHats(TestGame& game) {
    waitUntil(game, [] { return loc()->isWaitingForPlayer(); });
    swapByFinger(game, {1, 1}, {1, 0});
}

/// As if they had all been played.
inline void runOutOfMoves(TestGame& game) {
    waitUntil(game, [] { return loc()->isWaitingForPlayer(); });
    game.play([] {
        while (loc()->moves->leftMoves() > 0) loc()->moves->onMove();
        loc()->checkOnLevelFinishing();
    });
}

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
