#pragma once
#include "game/kit/buttons/glossy/LargeButton.h"

namespace game {

/// "Continue", a diamond, and the price.
class UseContinueLargeButton : public LargeButton {
public:
    UseContinueLargeButton(Point middle, int price, TouchFunction touchFunction);

private:
    void createFore() override;

    int _price;
};

}  // namespace game
