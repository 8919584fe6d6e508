#pragma once
#include "game/kit/buttons/press/TouchEffectProcessor.h"

namespace game {

class TouchEffectFactory {
public:
    TouchEffectFactory() = delete;

    /// The usual one: a tenth smaller about its own origin, and a tenth darker.
    static TouchEffectProcessor* createGeneralTouchEffectProcessor(Node* target) {
        return make<TouchEffectProcessor>(target)
            ->setFilter(ColorMatrix().adjustBrightness(-0.1))
            ->setUseDefaultOrigin(true);
    }
};

}  // namespace game
