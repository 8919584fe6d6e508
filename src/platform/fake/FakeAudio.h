#pragma once
#include <map>

#include "platform/Audio.h"

namespace platform {

/// Music that nobody hears.
class FakeMusicPlayer : public MusicPlayer {
public:
    std::string file;  // what plays; "" when it is stopped
    double volume = 1;
    bool isFileMissing = false;

    bool play(Root root, const Path& path) override;
    void stop() override { file.clear(); }
    void setVolume(double volume) override { this->volume = volume; }
};

/// Tells a test what would be heard. Effects last as long as the test says, by the test's clock.
class FakeAudio : public Audio {
public:
    explicit FakeAudio(Time* time) : _time(time) {}

    double soundLength = 1000;  // milliseconds
    size_t voices = 16;
    bool hasMusicPlayers = true;

    struct Playing {
        std::string sound;
        double from;  // milliseconds
        double volume;
    };
    /// In the order in which they were started.
    std::vector<Playing> playing() const;
    /// How often an effect was started.
    std::map<std::string, int> started;
    /// In the order in which the game asked for them.
    std::vector<core::Ref<FakeMusicPlayer>> musicPlayers;

    core::Ref<Sound> newSound(std::string name, Bytes file) override;
    Voice play(Sound* sound, double fromMilliseconds, int times, double volume, Callback<> ended) override;
    void stop(Voice voice) override { _voices.erase(voice); }
    double position(Voice voice) const override;
    void setVolume(Voice voice, double volume) override;
    core::Ref<MusicPlayer> newMusicPlayer() override;

private:
    struct VoiceRecord {
        Playing playing;
        double start;  // by the steady clock
        Job end;
    };

    core::Ref<Time> _time;
    std::map<Voice, VoiceRecord> _voices;
    Voice _lastVoice = 0;
};

}  // namespace platform
