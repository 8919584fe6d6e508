#pragma once
#include <deque>

#include "game/board/pieces/Tile.h"

namespace game {

/// Gravity: pieces fall cell by cell and slide past what is in their way, and new ones come from the top and
/// from under holes. The grid changes at once, the picture follows.
///
/// All steps are equally long, so they end in the order in which they began. Each begins exactly when the one
/// before has ended: pieces fall evenly, and to the same places, however long the frames are.
class FallManager : public Controller, public Animatable {
public:
    explicit FallManager(GameLocation* board) : _board(*board) {}

    void startFalling();
    bool isFalling() const { return !_steps.empty(); }

    void advanceTime(double seconds) override;

private:
    /// Without a piece it is the time until the next look at the inner spawn cells.
    struct Step {
        Ref<Tile> tile;
        Point from;
        double end;
    };

    bool isGap(Cell cell) const;
    bool holdsFreeTile(Cell cell) const;
    bool maySlide(Cell cell, int side) const;
    bool isInnerSpawn(Cell cell) const;

    void sweep();
    bool fallOn(Tile* tile);
    void startStep(Tile* tile);
    void endStep(Tile* tile);
    void createNewTileAbove(int column);
    void spawnInside();
    void letIn(Tile* tile);
    void showSteps() const;

    GameLocation& _board;
    std::deque<Step> _steps;
    double _time = 0;
    bool _isSpawnPlanned = false;
};

}  // namespace game
