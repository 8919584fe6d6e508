#pragma once
#include "game/kit/screens/Screen.h"

namespace game {

/// The base of the build event's screens.
class BuildEventBaseScreen : public Screen {
public:
    bool belongsToBuildEvent() const override { return true; }

protected:
    using Screen::Screen;
};

}  // namespace game
