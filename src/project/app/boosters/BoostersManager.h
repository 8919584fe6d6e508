#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Keeps the boosters that the player owns the same here and on the server.
class BoostersManager : public Object {};

}  // namespace game
