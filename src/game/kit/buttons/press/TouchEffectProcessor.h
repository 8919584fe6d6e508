#pragma once
#include <optional>

#include "engine/gfx/ColorMatrix.h"
#include "game/kit/buttons/press/ITouchEffectProcessor.h"
#include "game/kit/buttons/press/PressMotion.h"

namespace game {

/// How small a pressed object gets, and how fast.
struct PressStrength {
    double scale = 0.9, seconds = 0.26;
};

/// Shrinks an object a little while it is pressed, and perhaps darkens it; then it springs back. The object
/// need not be the one that is touched: often an unseen button lies on top of what shrinks.
class TouchEffectProcessor : public Object, public ITouchEffectProcessor {
public:
    explicit TouchEffectProcessor(Node* target, const PressStrength& strength = {})
        : _motion(target), _strength(strength) {}

    // Both answer with the effect, so that calls chain.
    /// Changes the colours while it is pressed, after the filter that the object has itself.
    TouchEffectProcessor* setFilter(const ColorMatrix& filter);
    /// Shrink about the object's own origin. Otherwise that is its upper left corner, and it shrinks about
    /// its middle.
    TouchEffectProcessor* setUseDefaultOrigin(bool isUsed);

    void onTouchBegan() override;
    void onTouchEnded() override;

    /// The object keeps the look that it has.
    void dispose() override;
    bool isDisposed() const override { return !_motion.object(); }

private:
    void darken();
    void brighten();

    PressMotion _motion;
    PressStrength _strength;
    bool _useDefaultOrigin = false, _isPressed = false;
    std::optional<ColorMatrix> _filter, _cachedFilter;
};

}  // namespace game
