#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// A launched rocket loops over the screen, trails smoke and bursts into sparks. It hits nothing.
class FlyingFirecracker : public BoardElement {
public:
    /// It starts nose first; at 0 degrees to the right.
    FlyingFirecracker(Point onScreen, double degrees) : _last(onScreen), _degrees(degrees) {}

    void step() override;

protected:
    void build() override;

private:
    Path choosePath() const;
    void burst();

    Point _last;
    double _degrees;
};

}  // namespace game
