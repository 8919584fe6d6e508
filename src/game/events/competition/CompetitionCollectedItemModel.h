#pragma once
#include "game/app/Framework.h"

namespace game {

/// What a level brings in for the race.
class CompetitionCollectedItemModel : public Object {};

}  // namespace game
