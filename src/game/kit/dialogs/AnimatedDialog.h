#pragma once
#include "game/kit/dialogs/DialogObjectsAnimator.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// A dialog whose parts come in once it stands. Until the last one is there it doesn't answer.
class AnimatedDialog : public FrondelDialog {
public:
    void destroy() override;

protected:
    /// Overrides call it first, and then add the parts: _animator->addObjectsToAnimation(…)
    virtual void prepareAnimateInDialog();
    void onDialogShowEnd() override { _animator->animateAllObjects(); }
    virtual void onAllAnimationsEnded() { FrondelDialog::onDialogShowEnd(); }

    Ref<DialogObjectsAnimator> _animator;
};

}  // namespace game
