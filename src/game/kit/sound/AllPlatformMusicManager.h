#pragma once
#include "game/kit/sound/MusicFader.h"

namespace game {

/// Music files of downloaded events: one at a time, again and again. It fades in while the game's own track
/// fades out.
class AllPlatformMusicManager : public MusicFader {
public:
    static AllPlatformMusicManager* getInstance() { return singleton<AllPlatformMusicManager>(); }

    /// A file that is the current one already only keeps on playing.
    void playLoop(std::string_view audioFilePath, double fadeDuration = FADE_DURATION);
    /// Fades out, if it is the current one.
    void stop(std::string_view audioFilePath);
    void stopCurrent();

    bool muted() const { return _isMuted; }
    /// Muting fades the music out; afterwards the current file begins anew.
    void setMuted(bool isMuted);
    bool isPlaying() const;

private:
    void setPlayerVolume(double volume) override;
    void start();
    void fadeToStop();

    std::string _current;  // "" without one
    double _fadeDuration = FADE_DURATION;
    bool _isMuted = false;
};

}  // namespace game
