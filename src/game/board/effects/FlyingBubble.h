#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// A bubble that has come off its piece: it rises, wobbles and fades.
class FlyingBubble : public BoardElement {
public:
    explicit FlyingBubble(Point place) : _place(place) {}

private:
    void build() override;

    Point _place;
};

}  // namespace game
