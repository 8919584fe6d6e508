#pragma once

namespace game {

struct BoardSetup;
struct LevelData;

/// Which levels count for the race, and how much.
struct CompetitionLevelManager {
    /// Whether it has what the race collects. Coins can lie on any board.
    static bool isHaveElementToGrab(int levelNum, const LevelData& level);
    /// Whether it brings points now.
    static bool isAvailableForCompetition(int levelNum, const LevelData& level);
    /// Points for each piece or coin of a level that begins now.
    static int getMultiplier(int levelNum, const LevelData& level);
    /// Who begins such a level has joined the race.
    static void tryToActivateEvent(int levelNum, const LevelData& level);
    /// Notes the first level that was played for a race.
    static void checkLevelStartedAt(int levelIncrement);
    /// Puts the race on the board of the level that begins.
    static void prepareLevel(BoardSetup& setup);
};

}  // namespace game
