#pragma once
#include "game/app/Framework.h"

namespace game {

/// The files of levels, and which of them are in play.
class LevelsManager : public Object {
public:
    void fetchConfigs() {}
};

}  // namespace game
