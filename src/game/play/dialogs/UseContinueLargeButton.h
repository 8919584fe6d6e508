#pragma once
#include "game/calendar/LevelLook.h"

namespace game {

/// "Continue", a diamond, and the price.
class UseContinueLargeButton : public LargeButton {
public:
    UseContinueLargeButton(const LevelButton& look, Point middle, int price, TouchFunction touchFunction);

private:
    void createFore() override;

    int _price;
};

}  // namespace game
