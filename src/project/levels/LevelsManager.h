#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The files of levels, and which of them are in play.
class LevelsManager : public Object {
public:
    void fetchConfigs() {}
};

}  // namespace game
