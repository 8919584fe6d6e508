#include "game/kit/buttons/AnimatedButton.h"

namespace game {

void AnimatedButton::onButtonTouch() {
    if (isTinted())
        TouchButton::onButtonTouch();
    else
        animateButton();
}

void AnimatedButton::onButtonUnTouch() {
    if (isTinted()) TouchButton::onButtonUnTouch();
}

void AnimatedButton::animButtonBack(PressMotion& back) {
    back.bounce({0.887, 0.887, {11, 12}}, {1.02, 1.02, {-2, -2}});
}

}  // namespace game
