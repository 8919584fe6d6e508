#pragma once
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/events/expedition/HousePlayer.h"

namespace game {

/// Half of the house is open.
inline void enterHouse(TestGame& game, House house = FROZEN) {
    findTheHouse(game, house);
    openRooms({4, 8, 5, 9, 10});
    game.show<ExpeditionLocationScreen>();
}

/// Taps the block, whose level is a small one: swapping the first two pieces of its second row takes three
/// hats.
inline void tapBlock(TestGame& game, int block, std::string_view goals = "1:3") {
    game.play([&] { app()->levelDataProvider->standIn(smallLevel(block, goals, 4)); });
    game->tap(join("block ", block));
    waitForDialog<PreLevelDialog>(game);
}

inline void goToBlock(TestGame& game, int block, House house = FROZEN) {
    enterHouse(game, house);
    tapBlock(game, block);
}

inline void pressPlay(TestGame& game) {
    game->tap(game.play([] { return getText("play_button"); }));
    beginLevel(game);
}

inline void playBlock(TestGame& game, int block, House house = FROZEN) {
    goToBlock(game, block, house);
    pressPlay(game);
}

inline void winByFinger(TestGame& game, int block) {
    playBlock(game, block);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
}

}  // namespace game
