#include "game/kit/dialogs/AnimatedDialog.h"

namespace game {

void AnimatedDialog::prepareAnimateInDialog() {
    _isResponsive = false;
    _tweenInProgress = true;
    _animator = make<DialogObjectsAnimator>();
    _animator->animationsEndedEvent.listenOnce(on<&AnimatedDialog::onAllAnimationsEnded>(this));
}

void AnimatedDialog::destroy() {
    if (_animator) _animator->destroy();
    FrondelDialog::destroy();
}

}  // namespace game
