#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// A piece that no goal asks for freezes over, swells and bursts into snow.
class TileDisappearing : public BoardElement {
public:
    TileDisappearing(Point place, int colorNum) : _place(place), _colorNum(colorNum) {}

private:
    void build() override;

    Point _place;
    int _colorNum;
};

}  // namespace game
