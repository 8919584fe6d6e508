#include "game/kit/buttons/press/TouchEffectContainer.h"

#include "engine/input/Touch.h"

namespace game {

void TouchEffectContainer::build() {
    _container->touched().addListener(on<&TouchEffectContainer::onTouched>(this));
}

void TouchEffectContainer::onTouched(Object*, const Touch& touch) {
    if (!_processor) return;
    if (touch.phase == TouchPhase::BEGAN) _processor->onTouchBegan();
    if (touch.phase == TouchPhase::ENDED) _processor->onTouchEnded();
}

void TouchEffectContainer::dispose() {
    if (isDisposed()) return;
    if (_processor) _processor->dispose();
    _container->touched().removeListener(on<&TouchEffectContainer::onTouched>(this));
    _processor = nullptr;
    _container = nullptr;
}

}  // namespace game
