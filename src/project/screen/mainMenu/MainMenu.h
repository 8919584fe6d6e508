#pragma once
#include "project/screen/Screen.h"

namespace game {

/// The first screen. So far it shows its name.
class MainMenu : public Screen {
public:
    void add() override;
};

}  // namespace game
