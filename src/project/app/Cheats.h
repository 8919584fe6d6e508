#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The developer's layer above the game.
class Cheats : public Object {
public:
    void onCommonLoaded() {}
};

}  // namespace game
