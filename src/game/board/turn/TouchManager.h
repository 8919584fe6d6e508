#pragma once
#include <optional>

#include "engine/input/Touch.h"
#include "game/board/Cell.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Follows one finger on the board, and tells the swap what it does, or the booster in the player's hand.
/// What happens while the board is busy is dropped.
class TouchManager : public Controller {
public:
    static constexpr double MIN_DISTANCE_FOR_SWIPE = 40;

    explicit TouchManager(GameLocation* board) : _board(*board) {}

    static Direction directionOf(Point from, Point to);

protected:
    void build() override;

private:
    void onTouch(Object* layer, const Touch& touch);
    void begin(const Touch& touch);
    void drag(const Touch& touch);

    GameLocation& _board;
    int _finger = 0;
    std::optional<Cell> _held;  // where this touch has found a piece, until it has swiped
};

}  // namespace game
