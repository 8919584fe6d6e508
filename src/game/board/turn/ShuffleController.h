#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

class ShuffleView;

/// Mixes the free colours of a board that has no move, until it has one and no line. If that never comes
/// about, the level is lost.
class ShuffleController : public Controller {
public:
    static constexpr double REPLACE_SPEED = 0.05, HIDE_TIME = 0.1;
    static constexpr int MOST_TRIES = 2000;  // one arrangement in a hundred may have a move

    explicit ShuffleController(GameLocation* board) : _board(*board) {}

    void shuffle();
    bool isShufflingProcess() const { return _isShuffling; }
    /// Whether there is an arrangement with a move. The pieces stay where they are.
    bool couldShuffle();

protected:
    Clock* defaultClock() const override { return levelClock(); }

private:
    std::vector<Tile*> mixedTiles() const;
    double waveTime() const;
    void hideTiles();
    void rearrange();
    bool findArrangement();
    void arrangeAtRandom();
    void hideOverlay();
    void finish();

    GameLocation& _board;
    Ref<ShuffleView> _overlay;
    bool _isShuffling = false;
};

}  // namespace game
