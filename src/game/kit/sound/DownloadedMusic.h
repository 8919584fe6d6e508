#pragma once
#include <string>

#include "game/names/SoundClass.h"

/// Music that comes with events, each piece as a bundle of its own. They fetch it: see EventMusic.h.
namespace game::downloadedMusic {

/// Only that of map and levels is installed with the game.
bool isDownloaded(MusicClass music);
std::string bundleOf(MusicClass music);
std::string nameOfFile(MusicClass music);
/// The address of its file; "" as long as it isn't there.
std::string find(MusicClass music);

}  // namespace game::downloadedMusic
