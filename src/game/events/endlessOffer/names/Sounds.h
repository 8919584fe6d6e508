#pragma once
#include "game/names/SoundClass.h"

namespace game::endlessOffer {

/// The bolts of a card arrive. The build event has it, too.
inline constexpr SoundClass BoltsCollectedS{"BuildEventUpgradeCompletedS"};

}  // namespace game::endlessOffer
