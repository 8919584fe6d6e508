#pragma once
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/texts/SmartTextField.h"

namespace game {

/// Shows the game's language, and goes on to the next one however a finger leaves it.
class LanguageCheatsButton : public ImageCircleButton {
public:
    explicit LanguageCheatsButton(Point middle)
        : ImageCircleButton(BlueCircleButton, {.x = middle.x, .y = middle.y}, {}) {}

protected:
    Node* createForeDisplayObject() override;
    void onUnTouch() override;

private:
    Ref<SmartTextField> _code;
};

}  // namespace game
