#pragma once
#include "game/kit/buttons/AnimatedButton.h"

namespace game {

/// Makes a button of any display object: it is squeezed when it is pressed, and springs back.
class DisplayContainerButton : public AnimatedButton {
public:
    enum Anchor { CORNER, CENTERED };
    /// Centred, its middle is on its place.
    explicit DisplayContainerButton(Node* backContainer, std::optional<Point> pos = {},
                                    TouchFunction touchFunction = {}, Anchor anchor = CORNER)
        : AnimatedButton({}, {}, pos, std::move(touchFunction), nullptr, PressLook::MOTION),
          _back(backContainer),
          _isCentered(anchor == CENTERED) {}

    /// What a tap shows, also without one.
    void animateButton() override;

protected:
    void build() override;
    void createButtonBack() override;

private:
    PressMotion _back, _self;
    bool _isCentered;
};

}  // namespace game
