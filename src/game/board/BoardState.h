#pragma once
#include <array>
#include <optional>
#include <vector>

#include "game/board/Cell.h"
#include "game/board/LevelData.h"
#include "game/board/MatchData.h"

/// What a board knows besides its pieces, by theme.
namespace game {

/// The turn that is under way.
struct TurnState {
    bool isChangingProcess = false, isRemovingProcess = false, isFallingProcess = false,
         isHammerProcess = false;
    int matchCountForOnTurn = 0;  // cascades
    int actIndex = 0;             // waves of actions so far: some obstacles take one hit a wave
    bool wasRemovedMinionByMitten = false;
    int doneMoveCountWhenSetBombOrUsedMitten = -1;
    int flyingTileCount = 0;  // on their way to the goals
    int burstCount = 0;       // taken for a goal and not counted yet: a loss waits for them
    int backTraceCount = 0;   // debris in the air
};

/// How the level stands, and how it ends.
struct Outcome {
    bool isCompleted = false;  // the goals are met, perhaps in the middle of a turn
    bool isCheatedCompleted = false;
    bool isPreCompleted = false, isPreCompleteClosed = false;  // the greeting
    bool isStarsOverride = false;                              // who has paid for the level gets three stars

    // The end phase: bombs go off, and moves become bombs.
    bool forceBombExplode = false;
    int leftMovesAfterWin = 0, leftMovesAfterWinIndex = 0;

    bool isPreDefeated = false;  // out of moves: the player may go on, or give up
    int preDefeatCount = 0, continuesUsed = 0;
    bool isDefeated = false, isDefeatedByExit = false, noPossibleMoves = false;

    bool isDecided() const { return isCompleted || isDefeated || isPreDefeated; }
};

/// One of the things that fall in from above now and then.
struct Spawner {
    SpawnerData data;
    int leftAdditionCount = 0, onStageCount = 0;
    int index = 0, value = 0;  // plain pieces since the last one, and until the next

    bool hasRoom() const { return leftAdditionCount > 0 && onStageCount < data.maxOnStage; }
};

struct Spawners {
    Spawner bubble, cookies, dropDown, dropDown2;
};

/// Hits that obstacles of a kind need in all, and have taken: how near a lost level came.
struct HitCount {
    int goal = 0, grabbed = 0;
};

struct ObstacleHits {
    HitCount bag, sock, basket, firecracker, snowman, gift, cookies, bubble, garland;
};

/// What the records of a win or a loss tell.
struct LevelStatistics {
    struct ExplodedBomb {
        int bombNum, moveNum;
        BombOrigin howCreated;
    };

    std::vector<ExplodedBomb> explodedBombs;
    std::array<int, 3> createdBombs = {};
    int bombCount = 0, shuffleCount = 0;
    int paidBombs = 0;  // that went off after the greeting of a card level
    int bomb1Used = 0, bomb2Used = 0, bomb3Used = 0, mittenUsed = 0;
    bool isUsedAtLeastABooster = false, isUserSpendResourcesDuringGame = false;
    bool isStreakOnTheLevel = false;
    int streakBoostersCount = 0, skippedTipNum = 0;
};

/// What the step of a lesson that is on the screen asks of the board.
struct LessonStep {
    std::vector<Cell> movePoints = {};  // two: only their swap; one: only the bomb there; none: anything
    bool disableHint = false;
    double delay = 0;  // of the hint
};

}  // namespace game
