#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: when to ask for a rating.
class RateUsManager : public Object {};

}  // namespace game
