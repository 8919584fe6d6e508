#pragma once
#include <map>

#include "platform/Audio.h"
#include "platform/desktop/Mixer.h"

namespace platform {

/// All that is to be heard, mixed here. Whoever has a device, or wants to know what is heard, asks the mixer.
class MixedAudio : public Audio {
public:
    static constexpr size_t VOICES = 16;

    MixedAudio(Time* time, Files* files) : _time(time), _files(files) {}

    Mixer& mixer() { return _mixer; }

    core::Ref<Sound> newSound(std::string name, Bytes file) override;
    Voice play(Sound* sound, double fromMilliseconds, int times, double volume, Callback<> ended) override;
    void stop(Voice voice) override;
    double position(Voice voice) const override;
    void setVolume(Voice voice, double volume) override;
    core::Ref<MusicPlayer> newMusicPlayer() override;

protected:
    const core::Ref<Time> _time;

private:
    struct Playing {
        std::shared_ptr<Channel> channel;
        double from;
        Callback<> ended;
    };

    void lookForEnds();

    core::Ref<Files> _files;
    Mixer _mixer;
    std::map<Voice, Playing> _voices;
    Voice _lastVoice = 0;
    Job _look;
};

}  // namespace platform
