#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The player's stars and scores on the server.
class PlayerLevelsProgressManager : public Object {};

}  // namespace game
