#include "game/kit/buttons/AnimatedButton.h"

#include "game/kit/device/DeviceAdapt.h"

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
    const double unit = DeviceAdapt::multiply();
    back.bounce({0.887, 0.887, {11 * unit, 12 * unit}}, {1.02, 1.02, {-2 * unit, -2 * unit}});
}

}  // namespace game
