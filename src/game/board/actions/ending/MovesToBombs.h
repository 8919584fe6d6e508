#pragma once
#include <vector>

#include "game/board/BoardElement.h"

namespace game {

class Tile;

/// One move that is left after a win: it leaves the counter as a bomb, and takes the place of a piece.
class OneMoveToBomb : public BoardElement {
public:
    OneMoveToBomb(Tile* tile, double delay) : _tile(tile), _delay(delay) {}

    /// At once, wherever it is.
    void arrive();
    EventSender<> addedEvent{this};

    void step() override;

private:
    void build() override;
    void takeMove();
    void takeOff();

    Ref<Tile> _tile;
    double _delay;
    bool _hasTakenMove = false;
};

/// Sends one move after the other to its piece, and ends when all have arrived.
class MovesToBombs : public BoardElement {
public:
    /// So many colour pieces and cups, by chance; fewer if the board hasn't enough.
    static std::vector<Tile*> chooseTargets(int count);

    explicit MovesToBombs(const std::vector<Tile*>& targets) : _targets(targets) {}

    /// All arrive at once.
    void skip();

private:
    void build() override;
    void onAdded();

    std::vector<Tile*> _targets;
    std::vector<Ref<OneMoveToBomb>> _moves;
    size_t _addedCount = 0;
};

}  // namespace game
