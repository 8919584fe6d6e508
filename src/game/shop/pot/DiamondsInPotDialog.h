#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: after a win, diamonds fall into the golden pot.
class DiamondsInPotDialog {
public:
    static void show(const Callback<>& onGone) { onGone(); }
};

}  // namespace game
