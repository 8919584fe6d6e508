#pragma once
#include "frondel/Movie.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"

namespace game {

/// Its back comes from the interface's library, and its lights lie where its owner wants them.
template <typename Name>
class ButtonWithGlares : public ImageCircleButton {
public:
    ButtonWithGlares(Whole x, Whole y, TouchFunction touchFunction, Name backObjectName, const Glares& glares,
                     const Atlas* atlas = nullptr)
        : ImageCircleButton({{}, glares, AS_THEY_ARE}, {.x = x, .y = y, .atlas = atlas},
                            std::move(touchFunction)),
          _backObjectName(backObjectName) {}

protected:
    Name _backObjectName;
};

class StaticButtonWithGlares : public ButtonWithGlares<StaticMovieName> {
public:
    using ButtonWithGlares::ButtonWithGlares;

protected:
    Node* createBackDisplayObject() override;
};

/// Its movie plays once when the button appears, and again each time it is pressed.
class MovieButtonWithGlares : public ButtonWithGlares<MovieName> {
public:
    using ButtonWithGlares::ButtonWithGlares;

protected:
    Node* createBackDisplayObject() override;
    void onTouch() override;

private:
    Ref<Movie> _iconMovie;
};

}  // namespace game
