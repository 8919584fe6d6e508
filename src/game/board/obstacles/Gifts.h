#pragma once
#include "game/board/obstacles/Gift.h"

namespace game {

/// The gifts that are still on a board.
class Gifts : public Controller {
public:
    /// When the floor and all pieces are laid.
    void add(Cell cell, int num, int rotateNum);
    const std::vector<Ref<Gift>>& all() const { return _gifts; }

    /// Frees those that no snow covers any more. Those of one move fly off one after the other.
    void check();

private:
    void onRemoveGift(Object* gift);

    std::vector<Ref<Gift>> _gifts;
    int _moveNum = 0, _freedInMove = 0;
};

}  // namespace game
