#pragma once
#include "game/kit/buttons/glossy/ImageCircleButton.h"

namespace game {

/// A round button with three letters of the language that the game speaks when it is made.
class LanguageButton : public ImageCircleButton {
public:
    LanguageButton(Whole x, Whole y, TouchFunction touchFunction)
        : ImageCircleButton(BlueCircleButton, {.x = x, .y = y}, std::move(touchFunction)) {}

protected:
    Node* createForeDisplayObject() override;
};

}  // namespace game
