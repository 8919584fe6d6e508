#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the files of levels, and which of them are in play.
class LevelsManager : public Object {
public:
    void fetchConfigs() {}
};

}  // namespace game
