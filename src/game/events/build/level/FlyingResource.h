#pragma once
#include "game/board/effects/flights/FlyingTile.h"

namespace game {

/// A bomb has thrown a piece of the event's currency. It bursts out, and flies to its place on the panel; the
/// level can't end before it has landed.
class FlyingResource : public FlyingTile {
public:
    FlyingResource(Point onBoard, Point onScreen, Callback<> landed);

    void destroy() override;

private:
    void build() override;

    Point _start;
    Callback<> _landed;
};

}  // namespace game
