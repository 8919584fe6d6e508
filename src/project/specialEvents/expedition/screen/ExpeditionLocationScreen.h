#pragma once
#include "project/screen/Screen.h"

namespace game {

/// The expedition's map.
class ExpeditionLocationScreen : public Screen {
public:
    ExpeditionLocationScreen() : Screen(ScreenNames::EXPEDITION_EVENT) {}
};

}  // namespace game
