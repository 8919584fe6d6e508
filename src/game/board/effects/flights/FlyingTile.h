#pragma once
#include "game/board/effects/flights/GoalFlight.h"

namespace game {

/// A collected piece on its way to its goal, with a trail of sparkles. The win waits for the last one.
class FlyingTile : public GoalFlight {
public:
    FlyingTile(const Route& route, int colorNum, double delay);

    void step() override;

protected:
    void build() override;

private:
    void createImage() override;
    void onTakeOff(double seconds) override;
    void land() override;

    int _colorNum;
    int _steps = 0;
};

/// One sparkle of a trail: it lights up, drifts upwards and goes out.
class TileEffect : public BoardElement {
public:
    TileEffect(Point onScreen, PictureName picture) : _place(onScreen), _picture(picture) {}

private:
    void build() override;

    Point _place;
    PictureName _picture;
};

}  // namespace game
