#pragma once
// Nothing calls it yet: it is for pictures that slowly take another colour.
#include "engine/anim/Property.h"
#include "game/app/Framework.h"

namespace game {

/// Tints a display object by an amount that a tween can move:
///     clock->tween(filter, 0.5).to(TINT_AMOUNT, 0);
class AnimatedColorMatrixFilter : public Object {
public:
    explicit AnimatedColorMatrixFilter(Node* object) : _object(object) {}

    void tint(uint32_t color, double amount = 1);
    double tintAmount() const { return _amount; }
    void setTintAmount(double amount) { tint(_color, amount); }

private:
    Ref<Node> _object;
    uint32_t _color = WHITE;
    double _amount = 0;
};

inline constexpr Property TINT_AMOUNT =
    property<&AnimatedColorMatrixFilter::tintAmount, &AnimatedColorMatrixFilter::setTintAmount>();

}  // namespace game
