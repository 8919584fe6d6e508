#pragma once
#include "project/screen/Screen.h"

namespace game {

/// The screen around a level's board.
class LevelScreen : public Screen {
public:
    LevelScreen() : Screen(ScreenNames::LEVEL_SCREEN) {}
};

}  // namespace game
