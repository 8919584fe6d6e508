#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class Lift;

/// The screen gets dark but for one thing, to which a hand points. The dark keeps all other touches.
class CollectionLesson : public QuickView {
public:
    explicit CollectionLesson(double darkness = 0.6) : _darkness(darkness) {}

    /// For what is to be seen.
    Group* stage() const { return _stage; }
    /// Something of a dialog comes into the light, until this ends.
    void lift(Node* thing);
    /// At a point of the screen, from below or from another side.
    void point(Point place, double degrees = 0);

private:
    void build() override;

    double _darkness;
    Ref<Group> _stage;
};

}  // namespace game
