#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// What has broken.
enum class Rubble { LOCK, LAST_LOCK, SNOW, CHOCOLATE, ROCK };

/// A fragment that is thrown up, and falls off the screen.
class Debris : public BoardElement {
public:
    /// How it is thrown: in degrees and units, by the step.
    struct Toss {
        int spread;  // to either side of straight up
        int minSpeed, maxSpeed;
        double gravity;
        int maxSpin;
    };
    static constexpr Toss SPLINTER = {30, 10, 30, 1.5, 0}, CRUMB = {20, 10, 15, 1.2, 3},
                          WRECK = {30, 10, 30, 1.2, 10};

    /// All fragments of something that breaks in the cell with this middle. Nothing without the show.
    static void scatter(Rubble rubble, Point center);

    /// Any picture, which turns about its pivot: show<Debris>(door, place, Debris::WRECK).
    Debris(Node* picture, Point place, const Toss& toss) : _picture(picture), _place(place), _toss(toss) {}

    void step() override;

private:
    void build() override;

    Ref<Node> _picture;
    Point _place, _velocity;
    Toss _toss;
    double _spin = 0;
};

}  // namespace game
