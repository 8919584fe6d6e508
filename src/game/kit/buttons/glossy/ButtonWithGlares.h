#pragma once
#include "frondel/Movie.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"

namespace game {

/// Its back is a baked movie of the interface's library, and its lights lie where its owner wants them.
class StaticButtonWithGlares : public ImageCircleButton {
public:
    StaticButtonWithGlares(Whole x, Whole y, TouchFunction touchFunction, StaticMovieName backObjectName,
                           const Glares& glares, const Atlas* atlas = nullptr)
        : ImageCircleButton({{}, glares, AS_THEY_ARE}, {.x = x, .y = y, .atlas = atlas},
                            std::move(touchFunction)),
          _backObjectName(backObjectName) {}

protected:
    Node* createBackDisplayObject() override;

private:
    StaticMovieName _backObjectName;
};

/// The same with a movie that plays once when the button appears, and again each time it is pressed.
class MovieButtonWithGlares : public ImageCircleButton {
public:
    MovieButtonWithGlares(Whole x, Whole y, TouchFunction touchFunction, MovieName backObjectName,
                          const Glares& glares, const Atlas* atlas = nullptr)
        : ImageCircleButton({{}, glares, AS_THEY_ARE}, {.x = x, .y = y, .atlas = atlas},
                            std::move(touchFunction)),
          _backObjectName(backObjectName) {}

protected:
    Node* createBackDisplayObject() override;
    void onTouch() override;

private:
    MovieName _backObjectName;
    Ref<Movie> _iconMovie;
};

}  // namespace game
