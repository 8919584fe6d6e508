#pragma once
#include "engine/scene/Group.h"
#include "game/kit/flows/BaseViewController.h"

namespace game {

/// A part of the showing of a reward: it shows something, waits for a tap, and takes it away. It may do so
/// several times before it completes. The items' flight is the first; events add theirs behind it.
class RewardStep : public BaseViewController {
public:
    /// Set before the start. The first has its 0 0 in the middle of the present, the second at the top of the
    /// screen.
    Ref<Group> effectsContainer, titleContainer;

    EventSender<> showAnimationCompleted{this};
    /// The player has tapped.
    virtual void startHideAnimation() = 0;
};

}  // namespace game
