/*
 * Steps that lead a test into a level with lamps, each building on the one before: visitLamps sets
 * the level and shows the place, openNextLamp opens its dialog, playNextLamp starts it.
 */
#pragma once
#include "game/levels/LevelDataProvider.h"
#include "tests/game/events/common/TenLevels.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {

inline const TenLevels& tenLevels() { return *TenLevels::getInstance(); }

/// The place, with that level next. Swapping two pieces of it takes three hats.
inline void visitLamps(TestGame& game, int level = TenLevels::FIRST, std::string_view goals = "1:3",
                       int moves = 4) {
    // The number done is set so that next() gives this level: 42 makes it 1. That overwrites
    // earlier progress, but lamps and lives stay.
    game.play([&] {
        TenLevels::getInstance()->done = level - TenLevels::FIRST;
        app()->levelDataProvider->standIn(smallLevel(level, goals, moves));
    });
    game.show<LampPlace>();
}

inline void openNextLamp(TestGame& game) {
    game->tap("play");
    waitForDialog<PreLevelDialog>(game);
}

inline void playNextLamp(TestGame& game) {
    openNextLamp(game);
    game->tap(game.play([] { return getText("play_button"); }));
    // The level isn't there right after the tap, and what follows uses loc().
    waitUntil(
        game, [] { return loc() != nullptr; }, "The level");
    game.settle();
}

}  // namespace game
