#include "project/abstract/AnimatedSprite.h"

namespace game {

void AnimatedSprite::addChildAt(Node* child, int index) {
    Group::addChildAt(child, index);
    // Afterwards: whoever leaves another parent leaves its clock as well.
    if (auto* animatable = dynamic_cast<Animatable*>(child)) _clock->add(animatable);
}

Node* AnimatedSprite::removeChildAt(int index, Then then) {
    if (auto* animatable = dynamic_cast<Animatable*>(childAt(index))) _clock->remove(animatable);
    return Group::removeChildAt(index, then);
}

}  // namespace game
