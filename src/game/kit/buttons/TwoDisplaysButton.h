#pragma once
#include "game/kit/buttons/AnimatedButton.h"

namespace engine {
class TextField;
}

namespace game {

/// A button of any two display objects, mostly a picture and a label. It ends with them. One of the two must
/// be touchable.
class TwoDisplaysButton : public AnimatedButton {
public:
    /// Of the labels that are shaded.
    static constexpr uint32_t labelShadingColor = 0x7F997F;

    /// The front never gets darker, and neither does a back that is a group.
    TwoDisplaysButton(Node* backMesh, Node* frontDisplay, std::optional<Point> pos = {},
                      TouchFunction touchFunction = {}, PressLook look = PressLook::TINT)
        : AnimatedButton({}, {}, pos, std::move(touchFunction), nullptr, look),
          _back(backMesh),
          _front(frontDisplay) {}

    Node* frontDisplay() const { return _front.object(); }
    void labelOffset(Point offset);
    /// Whether the text in front takes another colour while the button is pressed.
    void setLabelShading(bool isShaded);

protected:
    void createButtonBack() override;
    void createInButtonContent() override;

    void onButtonTouch() override;
    void onButtonUnTouch() override;
    void animateButton() override;

private:
    void animButtonIcon();
    void colorLabel(uint32_t color, double seconds);

    PressMotion _back, _front;
    Ref<TextField> _shadedLabel;
    uint32_t _labelColor = WHITE;
};

}  // namespace game
