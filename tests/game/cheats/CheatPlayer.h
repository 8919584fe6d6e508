#pragma once
#include "game/cheats/Cheats.h"
#include "game/cheats/menu/CheatRows.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {

/// The small phone of the tests has no keyboard.
inline void useDesktop(TestGame& game) { game.device.device->change().osText = "Mac OS"; }

inline void startWithCheats(TestGame& game) {
    game.hasCheats = true;
    useDesktop(game);
    game.start();
    game.settle();
}

inline void openCheatMenu(TestGame& game) {
    game->tap("cheats");
    game.wait(0.5);
}

/// Opens the menu, and presses a button.
inline void cheat(TestGame& game, std::string_view label) {
    openCheatMenu(game);
    game->tap(join("cheat ", label));
    game.wait(0.5);
}

}  // namespace game
