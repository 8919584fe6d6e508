#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The panels around the board.
class GameMenu : public Object {
public:
    void updateYPositions() {}
};

}  // namespace game
