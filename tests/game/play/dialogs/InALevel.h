#pragma once
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/Language.h"
#include "game/play/dialogs/DefaultPreDefeatClose.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "tests/support/Trials.h"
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
    if (game.play(isSo)) return;
    const std::vector<std::string> open = game.dialogs();
    throw Error(join(what, " doesn't come", open.empty() ? "" : join(" while there is ", open.back())));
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

template <typename T>
bool comesTo(TestGame& game) {
    game.wait(0.2);
    game.settle();
    return game.play([] { return dynamic_cast<T*>(app()->screenManager->currentScreen.get()) != nullptr; });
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

/// In a level that is about to open: the boosters that are offered first are declined.
inline void beginLevel(TestGame& game) {
    waitUntil(
        game, [] { return loc() != nullptr; }, "The level");
    game.settle();
    waitForDialog<TimeBoostersDialog>(game);
    game.play([] { openDialog<TimeBoostersDialog>()->forceClose(); });
    game.wait(1);
}

/// Without moves, up to the question whether the player gives up.
inline void beAskedToGiveUp(TestGame& game) {
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    game->pressBack();
    waitForDialog<DefaultPreDefeatClose>(game);
}

inline void loseByGivingUp(TestGame& game) {
    beAskedToGiveUp(game);
    game->pressBack();
    waitForDialog<DefeatDialog>(game);
}

}  // namespace game
