#pragma once
#include "game/app/Framework.h"

namespace game {

/// Records what the player answers to questions of privacy.
class ConsentStepLogger : public Object {
public:
    static ConsentStepLogger* getInstance() { return singleton<ConsentStepLogger>(); }
    void init() {}
};

}  // namespace game
