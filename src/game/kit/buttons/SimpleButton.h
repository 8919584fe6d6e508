#pragma once
#include "game/kit/buttons/TouchButton.h"

namespace engine {
class TextField;
}

namespace game {

/// Nothing but a white text, which shrinks while it is pressed. A whole area around it takes the touches.
class SimpleButton : public TouchButton {
public:
    /// The text begins at the area's left edge, unless it is to be skipped from
    /// a corner at the right: "top_right", "bottom_right".
    SimpleButton(std::optional<Point> pos, std::string_view txt, TouchFunction touchFunction, double width,
                 double height, std::string_view skipCornerPlace = "");

protected:
    void createButtonBack() override;
    void createInButtonContent() override;

private:
    std::string _txt;
    double _width, _height;
    bool _isRight;
};

}  // namespace game
