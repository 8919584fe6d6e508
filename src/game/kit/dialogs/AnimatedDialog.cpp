#include "game/kit/dialogs/AnimatedDialog.h"

namespace game {

void AnimatedDialog::build() {
    FrondelDialog::build();
    _animator = own(make<DialogObjectsAnimator>());
    listenOnce(_animator->animationsEndedEvent, on<&AnimatedDialog::onAllAnimationsEnded>(this));
}

}  // namespace game
