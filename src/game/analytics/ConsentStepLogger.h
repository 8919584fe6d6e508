#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: records what the player answers to questions of privacy.
class ConsentStepLogger : public Object {
public:
    static ConsentStepLogger* getInstance() { return singleton<ConsentStepLogger>(); }
    void init() {}
};

}  // namespace game
