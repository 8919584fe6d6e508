#pragma once
#include "game/kit/sound/MusicAsEffect.h"
#include "game/kit/sound/NativePlayer.h"
#include "game/names/SoundClass.h"

namespace game {

/// Plays the game's own tracks: through the device's player, which needs no memory for them, or else as
/// effects.
class AlternativeDroidAudioIntruder {
public:
    /// Before any music.
    static void initialise();
    /// Whether the device has a player.
    static bool isMusicAvailable() { return tracks()->isNative; }

    /// Not yet, of a piece that is still to be downloaded.
    static bool isThere(MusicClass music) { return !fileOf(music).empty(); }
    /// The device's player repeats it for ever; only as an effect does it end.
    static void playMusicFromClass(MusicClass music, Callback<> onEnded = {});
    static void stopMusic() { tracks()->stop(); }
    static bool isMusicPlaying() { return tracks()->isPlaying(); }
    static void setVolumeOfMusic(double volume) { tracks()->setVolume(volume); }

private:
    static std::string fileOf(MusicClass music);
    struct Tracks : NativePlayer {
        bool isNative = false;
        Ref<MusicAsEffect> effect;  // where the device has no player
    };
    static Tracks* tracks() { return singleton<Tracks>(); }
};

}  // namespace game
