#pragma once
#include "game/kit/screens/Screen.h"

namespace game {

/// Not built yet: the expedition's map.
class ExpeditionLocationScreen : public Screen {
public:
    ExpeditionLocationScreen() : Screen(ScreenNames::EXPEDITION_EVENT) {}
};

}  // namespace game
