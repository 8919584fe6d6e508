#pragma once
#include "game/names/SoundClass.h"

namespace game {

/// Downloads a piece that an event is about to play. Ask at each refresh; until it has come, whatever plays
/// goes on.
void fetchMusic(MusicClass music);

}  // namespace game
