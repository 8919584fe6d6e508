#include "game/kit/buttons/DisplayContainerButton.h"

namespace game {

void DisplayContainerButton::build() {
    AnimatedButton::build();
    if (!_isCentered) return;
    alignPivot();
    _self = PressMotion(this);
}

void DisplayContainerButton::createButtonBack() {
    if (_back.object()) addChild(_back.object());
}

void DisplayContainerButton::animateButton() {
    if (_isCentered)
        _self.bounce({0.887, 0.887}, {1.02, 1.02});
    else if (_back.object())
        animButtonBack(_back);
}

}  // namespace game
