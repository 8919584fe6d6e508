/*
 * Ties a child's time on the clock to its time in the group. Children that aren't animatable pass
 * through as in a plain group.
 */
#include "game/kit/views/motion/AnimatedSprite.h"

namespace game {

void AnimatedSprite::addChildAt(Node* child, int index) {
    Group::addChildAt(child, index);
    // Afterwards: whoever leaves another parent leaves its clock as well.
    if (auto* animatable = dynamic_cast<Animatable*>(child)) _clock->add(animatable);
}

Node* AnimatedSprite::removeChildAt(int index, Then then) {
    // Before the removal, while the index still means this child.
    takeOffClock(childAt(index));
    return Group::removeChildAt(index, then);
}

void AnimatedSprite::dispose() {
    // Also before the base class, while the children can still be reached.
    for (int i = childCount(); i-- > 0;) takeOffClock(childAt(i));
    Group::dispose();
}

void AnimatedSprite::takeOffClock(Node* child) {
    if (auto* animatable = dynamic_cast<Animatable*>(child)) _clock->remove(animatable);
}

}  // namespace game
