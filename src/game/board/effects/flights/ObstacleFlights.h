#pragma once
#include "game/board/effects/flights/GoalFlight.h"

/// Flights that start slowly and leave no trail. The win doesn't wait for them.
namespace game {

/// The reel of a garland that is wound up.
class FlyingGarland : public GoalFlight {
public:
    FlyingGarland(const Route& route, PictureName reel);

private:
    void createImage() override { addPicture(_reel); }

    PictureName _reel;
};

/// A slice of a pie, which turns from how it lay (in degrees) to how the goal shows it.
class FlyingPiePiece : public GoalFlight {
public:
    FlyingPiePiece(const Route& route, double rotation);

private:
    void createImage() override;
    void onTakeOff(double seconds) override;

    double _rotation;
};

/// An uncovered gift: it waits a moment, then shrinks to a cell on its way.
class FlyingGift : public GoalFlight {
public:
    struct Look {
        MovieName waiting, flying;
        double scale = 1;        // of the movies
        Point stretch = {1, 1};  // as its squash has left it
    };

    FlyingGift(const Route& route, const Look& look, double delay);

private:
    void createImage() override;
    void onTakeOff(double seconds) override;

    Look _look;
    Ref<Node> _waiting;
};

}  // namespace game
