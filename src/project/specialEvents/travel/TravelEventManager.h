#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The weekly journey through countries.
class TravelEventManager : public Object {};

}  // namespace game
