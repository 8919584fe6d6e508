#pragma once
#include "core/EventSender.h"
#include "game/app/Framework.h"

namespace game {

/// The moves of the running level. The counter on the screen listens.
class Moves : public Object {
public:
    static constexpr int PER_CONTINUE = 5;

    explicit Moves(int limit) : _leftMoves(limit), _maxIndex(limit) {}

    int leftMoves() const { return _leftMoves; }
    /// Since the start, or since the last continue.
    int doneMoveCount() const { return _maxIndex - _leftMoves; }
    int moveNum = 0;  // all that were made, those of the end phase too
    bool wasOneMove = false;
    int leftMovesAfterWinMove = 0;

    void onMove();
    void add(int moves);
    /// Brought into the level: it is as if it had had them from the start.
    void addExtra(int moves) { _maxIndex += moves, add(moves); }
    /// A continue was bought; its moves come one by one.
    void onPredefeat() { _maxIndex = PER_CONTINUE; }
    void writeLeftMoves() { leftMovesAfterWinMove = _leftMoves; }

    EventSender<> changed{this};

private:
    int _leftMoves, _maxIndex;
};

}  // namespace game
