#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: a booster below the board, which the player takes into the hand.
class BoosterIcon : public Object {
public:
    explicit BoosterIcon(Callback<> putBack) : _putBack(std::move(putBack)) {}

    /// The hand is empty again.
    void onUnSelect() { _putBack(); }

private:
    Callback<> _putBack;
};

}  // namespace game
