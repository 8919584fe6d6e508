#pragma once
#include "game/board/LevelData.h"

namespace game {

/// The game has started, and no curtain is up.
bool canOpenLevelAtOnce();
/// For developers, scripts and tests: opens a level as if the player had won all before it, and no more.
void openLevelAtOnce(int levelNum);
/// The same with a board of one's own. One without a number is neither a lesson nor hard.
void openLevelAtOnce(LevelData level);

// For developers.

/// Shows the same screen anew: the chosen level, an event's place by its card, the map, or the title screen.
void recreateScreen();
/// As if the player had won these levels of the campaign, and no others after them.
struct WonLevels {
    int first, last;
    int stars = 3;
    bool haveScores = false;
    int winsToday = 0;  // that are booked with them
};
void winLevels(const WonLevels& won);

}  // namespace game
