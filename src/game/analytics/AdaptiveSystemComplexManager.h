#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: tells the server how far a level had come at a few of its moves.
class AdaptiveSystemComplexManager : public Object {
public:
    static AdaptiveSystemComplexManager* getInstance() { return singleton<AdaptiveSystemComplexManager>(); }

    void logProgress(bool /*isVictory*/) {}
};

}  // namespace game
