#pragma once
#include "game/kit/screens/Screen.h"

namespace game {

/// The expedition's map.
class ExpeditionLocationScreen : public Screen {
public:
    ExpeditionLocationScreen() : Screen(ScreenNames::EXPEDITION_EVENT) {}
};

}  // namespace game
