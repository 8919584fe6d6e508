#pragma once
#include "game/kit/sound/NativePlayer.h"

namespace game {

/// Plays music files of downloaded events, beside the game's own tracks. Without a player of the device there
/// is none.
class AllPlatformNativePlayer {
public:
    static void initMediaPlayer() { files()->setPlayer(global<platform::Audio>()->newMusicPlayer()); }

    static void playMusic(std::string_view audioFilePath) { files()->play(audioFilePath); }
    static void stopMusic() { files()->stop(); }
    static bool isMusicPlaying() { return files()->isPlaying(); }
    static void setVolume(double volume) { files()->setVolume(volume); }

private:
    struct Files : NativePlayer {};
    static Files* files() { return singleton<Files>(); }
};

}  // namespace game
