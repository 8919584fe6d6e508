#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// A bubble beside something that was tapped: it fades in, stays a while and fades out. Its owner fills it,
/// places it, and frees it when it has hidden.
class ExpeditionPrizePopup : public QuickView {
public:
    int showDelay = 3;  // seconds that it stays

    void addPointer(Node* pointer) { _pointer = addChild(pointer); }
    /// The pointer goes from the lower edge to the upper one.
    void flipVertical();

    void startShowAnimation();
    void startHideAnimation();
    EventSender<> showAnimationCompleted{this}, hideAnimationCompleted{this};

protected:
    void build() override;

private:
    void fadeTo(double alpha, Callback<> done);

    Ref<Node> _pointer;
    Weak<Tween> _fade;
};

}  // namespace game
