#pragma once
#include "tests/game/map/MapPlayer.h"
#include "tests/support/TestGame.h"

namespace game {

/// Comes to the map with so many candies, taps their jar, and reads the rules.
inline void openCandies(TestGame& game, int candies) {
    playUpTo(40);
    appData()->setCollectibleCount(candies);
    game.show<LevelPack>();
    game->tap("candies");
    game.wait(3);
}

}  // namespace game
