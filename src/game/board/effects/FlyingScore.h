#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// The points of a match or a hit: they rise from the board and fade.
class FlyingScore : public BoardElement {
public:
    FlyingScore(int score, Point place) : _score(score), _place(place) {}

private:
    void build() override;

    int _score;
    Point _place;
};

}  // namespace game
