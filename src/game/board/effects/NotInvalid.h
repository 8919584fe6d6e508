#pragma once
#include "game/board/BoardElement.h"
#include "game/board/Cell.h"

namespace game {

/// The cross over a piece that a booster can't take.
class NotInvalid : public BoardElement {
public:
    explicit NotInvalid(Cell cell) : _cell(cell) {}

private:
    void build() override;
    Point place() const;

    Cell _cell;
};

}  // namespace game
