#pragma once
#include "game/kit/dialogs/DialogObjectsAnimator.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// A dialog whose parts come in once its panel has dropped. It stands when the last one is there.
class AnimatedDialog : public FrondelDialog {
protected:
    /// Hides a part until then, and gives it back:     animateIn(addText(getText("completed")));
    template <typename T>
    T* animateIn(T* part, DialogAnimation animation = &AnimationsConfig::objectInAlpha) {
        part->setAlpha(0);
        _animator->addObjectsToAnimation(part, animation);
        return part;
    }

    void build() override;
    void onDialogShowEnd() override { _animator->animateAllObjects(); }
    virtual void onAllAnimationsEnded() { FrondelDialog::onDialogShowEnd(); }

    Ref<DialogObjectsAnimator> _animator;
};

}  // namespace game
