#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The data of any level, by game mode.
class LevelDataProvider : public Object {};

}  // namespace game
