#pragma once
#include "game/names/SoundClass.h"

/// What comes with the game. Each event has voices and music of its own, in its bundle.
namespace game::buildSounds {

inline constexpr SoundClass BuildEventUpgradeCompletedS{"BuildEventUpgradeCompletedS"};
inline constexpr SoundClass BuildEventTileCollecting1S{"BuildEventTileCollecting1S"};
inline constexpr SoundClass BuildEventTileCollecting2S{"BuildEventTileCollecting2S"};
inline constexpr SoundClass BuildEventTileCollecting3S{"BuildEventTileCollecting3S"};
inline constexpr SoundClass BuildEventTileCollecting4S{"BuildEventTileCollecting4S"};
inline constexpr SoundClass BuildEventTileCollecting5S{"BuildEventTileCollecting5S"};
inline constexpr SoundClass RewardInCounterS{"RewardInCounterS"};
inline constexpr SoundClass TipsOnScreenS{"TipsOnScreenS"};
inline constexpr SoundClass OutOfMovesS{"OutOfMovesS"};
inline constexpr SoundClass SantaLoopS{"SantaLoopS"};
inline constexpr SoundClass CardShuffleS{"CardShuffleS"};
inline constexpr SoundClass CardApperanceS{"CardApperanceS"};

}  // namespace game::buildSounds
