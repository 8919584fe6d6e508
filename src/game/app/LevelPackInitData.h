#pragma once

namespace game {

/// How the player comes to the level map.
struct LevelPackInitData {
    bool moving = false, isFinalLevel = false;
    int fromLevelNum = -1;
    bool fromColLvl = false, afterComplete = false, afterCompetitionPrizeAchieved = false;
};

}  // namespace game
