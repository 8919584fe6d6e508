#pragma once
#include "game/board/pieces/Tile.h"

/// What a match begins and the queue doesn't wait for. Each runs by itself once it is made.
namespace game {

/// A piece on a generator ducks, and comes back in a bubble.
class BubbleAddingSubAction : public BoardElement {
public:
    explicit BubbleAddingSubAction(Tile* tile) : _tile(tile) {}

    static double length();

protected:
    void build() override;

private:
    void finish();

    Ref<Tile> _tile;
};

/// The burst of a piece that is taken for a goal. At its end the piece counts, and flies off after a delay.
class MatchAnimationAndFlyingSubAction : public BoardElement {
public:
    MatchAnimationAndFlyingSubAction(Point pos, int colorNum, double delay)
        : _pos(pos), _colorNum(colorNum), _delay(delay) {}

protected:
    void build() override;

private:
    void draw();
    void finish();

    Point _pos;
    int _colorNum;
    double _delay;
};

}  // namespace game
