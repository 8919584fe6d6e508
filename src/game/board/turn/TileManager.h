#pragma once
#include "game/board/pieces/TileFactory.h"
#include "game/kit/views/Controller.h"

namespace game {

class FallManager;
class ITileGenerator;
struct Spawner;

/// What comes with the removal of a piece.
struct Removal {
    bool isInTasks = false;  // it flies to a goal, and needs no effect of its own
    bool withTileEffect = true;
    bool shouldMatchBack = true;  // snow and chocolate under it take a hit
};

/// Makes and removes all pieces, and conducts a turn: matches, actions, gravity, cascades, the turn's end.
class TileManager : public Controller {
public:
    explicit TileManager(GameLocation* board) : _board(*board) {}
    /// The board is laid: it settles for the first time.
    void init();

    /// Puts it into all its cells.
    Tile* createTile(const TileSetup& setup);
    Tile* forceChangeTile(Tile* tile, int colorNum, BombOrigin origin = BombOrigin::CASCADE);
    /// False when it stays: it only loses a lock, or is on its way out already.
    bool removeTile(Tile* tile, const Removal& removal = {});
    /// Without any effect or count.
    void manuallyRemoveTile(Tile* tile);

    /// A plain colour, or what a spawner has due.
    Tile* createTileForFalling(int column);
    int getRandomTileColor();
    ITileGenerator* tileGenerator() const { return _generator; }

    /// Looks for matches after a swap, or in a cascade, and starts their actions.
    bool onMove(bool manually);
    void spendMove();
    /// Nothing falls any more: a cascade follows, or the turn's end.
    void checkOnAllTilesAreRightPlaces();

    /// After a change from outside a turn: gravity comes in half a second.
    void checkOnStartFalling();
    /// Frees those that no snow covers any more.
    void checkOnGifts();

    EventSender<> moveEvent{this};  // a move was spent

protected:
    void build() override;
    Clock* defaultClock() const override { return levelClock(); }

private:
    void takeOff(Tile* tile);
    void spawn(Spawner& spawner);
    int nextFallingColor();
    void onAllActionsEnded();

    GameLocation& _board;
    Ref<ITileGenerator> _generator;
    Ref<FallManager> _fallManager;
    Ref<DelayedCall> _startOfFalling;
    size_t _usedFallingColors = 0;
};

}  // namespace game
