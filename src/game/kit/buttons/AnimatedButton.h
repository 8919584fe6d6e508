#pragma once
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/press/PressMotion.h"
#include "game/names/ArtName.h"

namespace game {

/// A button that can move instead of getting darker. Then neither its touch callbacks nor its effect are of
/// use.
class AnimatedButton : public TouchButton {
public:
    AnimatedButton(PictureName backTextureName, PictureName innerTextureName, std::optional<Point> pos = {},
                   TouchFunction touchFunction = {}, const Atlas* atlas = nullptr,
                   PressLook look = PressLook::TINT)
        : TouchButton(backTextureName, innerTextureName, pos, std::move(touchFunction), atlas), _look(look) {}

protected:
    void onButtonTouch() override;
    void onButtonUnTouch() override;

    /// What moves when the button is pressed.
    virtual void animateButton() {}
    /// Squeezes something that hangs from its upper left corner, about its middle.
    static void animButtonBack(PressMotion& back);

    bool isTinted() const { return _look == PressLook::TINT; }

private:
    PressLook _look;
};

}  // namespace game
