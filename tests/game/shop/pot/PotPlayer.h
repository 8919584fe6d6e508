#pragma once
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {

/// Has come far enough for the pot.
struct PotPlayer {
    TestGame& game;

    void showMap(int diamonds) {
        playUpTo(60);
        appData()->seenHalfFullPot = true;  // so it doesn't open by itself
        appData()->seenFullPotDate = TimeUtils::now();
        GoldenPotManager::addDiamonds(diamonds);
        game.show<LevelPack>();
    }
    void openPot(int diamonds) {
        showMap(diamonds);
        game->tap("potIcon");
        game.wait(1);
    }
    /// With one move, up to the end of the cheer.
    void win(int level, int movesLeft = 12) {
        LevelPlayer player{game};
        player.start(join("level ", level, " moves ", movesLeft + 1, " goals 1:3"),
                     "\n 1121\n 3434\n 4343\n 2522");
        player.swap({0, 2}, {0, 3});
        player.waitUntil([] { return loc()->outcome.isPreCompleteClosed; }, "the cheer");
    }
};

}  // namespace game
