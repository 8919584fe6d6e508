#pragma once
#include "game/app/Framework.h"

namespace game {

/// When to ask for a rating.
class RateUsManager : public Object {};

}  // namespace game
