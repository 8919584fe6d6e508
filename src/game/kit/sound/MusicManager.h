#pragma once
#include <optional>

#include "engine/anim/Clock.h"
#include "game/kit/sound/MusicFader.h"
#include "game/names/SoundClass.h"

namespace game {

/// The game's own music: one track at a time, again and again. One fades out before the next fades in.
class MusicManager : public MusicFader {
public:
    /// Nothing happens when the track is the current one, also while that gives way to another, nor when it
    /// is still to be downloaded. No track is silence.
    void playLoop(std::optional<MusicClass> music, double fadeDuration = FADE_DURATION);
    void stopCurrentMusic();
    /// From its beginning, whether it was muted or not. Without a player of the device it is only not muted
    /// any more.
    void replayCurrentMusic();
    /// The same after a silence. It isn't muted from now on, so that muting it meanwhile holds.
    void replayCurrentMusicIn(double seconds);

    /// Makes room for a sound, at once, and takes it back.
    void fadeOut() { setVolume(LOWERED_VOLUME); }
    void fadeIn() { setVolume(MAX_VOLUME); }

    bool muted() const { return _isMuted; }
    /// Muting fades the music out; afterwards the current track begins anew.
    void setMuted(bool isMuted);
    bool isPlaying() const;

private:
    static constexpr double LOWERED_VOLUME = 0.4;

    void setPlayerVolume(double volume) override;
    void start();
    void change();
    void fadeToStop();
    void cancelReplay();

    std::optional<MusicClass> _current;
    std::optional<MusicClass> _incoming;  // the same but while the current one fades out
    double _fadeDuration = FADE_DURATION;
    bool _isMuted = false;
    Ref<DelayedCall> _replay;  // while it is waited for
};

}  // namespace game
