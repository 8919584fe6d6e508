#pragma once
#include "game/events/build/BuildEventGate.h"
#include "game/kit/screens/Screen.h"

namespace game {

/// Not built yet: the base of the build event's screens.
class BuildEventBaseScreen : public Screen, public BehindBuildEventGate {
protected:
    using Screen::Screen;
};

}  // namespace game
