/*
 * Plays nothing; it records each started effect and lets the clock end it. `play` enters a voice
 * in `_voices` together with a timed job, and `position`, `setVolume` and `playing` read or change
 * that entry. The entry goes when the job fires or the voice is stopped, which frees its place.
 */
#include "platform/fake/FakeAudio.h"

namespace platform {

namespace {

class FakeSound : public Sound {
public:
    explicit FakeSound(std::string name) : name(std::move(name)) {}

    const std::string name;
};

}  // namespace

bool FakeMusicPlayer::play(Root, const Path& path) {
    file = isFileMissing ? "" : path.text();
    return !isFileMissing;
}

std::vector<FakeAudio::Playing> FakeAudio::playing() const {
    std::vector<Playing> all;
    // Voice numbers only grow and the map is sorted by them, so this is the order of starting.
    for (const auto& [voice, record] : _voices) all.push_back(record.playing);
    return all;
}

core::Ref<Sound> FakeAudio::newSound(std::string name, Bytes) {
    return core::make<FakeSound>(std::move(name));
}

Audio::Voice FakeAudio::play(Sound* sound, double fromMilliseconds, int times, double volume,
                             Callback<> ended) {
    // 0 means that no voice was free: real voices begin at 1. A refused start isn't counted in
    // `started`.
    if (_voices.size() >= voices) return 0;
    const Voice voice = ++_lastVoice;
    const std::string& name = static_cast<FakeSound*>(sound)->name;
    ++started[name];
    auto end = core::on(this, [this, voice, ended = std::move(ended)] {
        _voices.erase(voice);
        ended();
    });
    // Two rounds of 1000 ms begun at 300 end after 1700 ms.
    _voices[voice] = {{name, fromMilliseconds, volume},
                      _time->steady(),
                      _time->after(times * soundLength - fromMilliseconds, std::move(end))};
    return voice;
}

double FakeAudio::position(Voice voice) const {
    const auto found = _voices.find(voice);
    // Begun at 300 when the clock stood at 5000, it is at 700 when the clock shows 5400.
    return found == _voices.end() ? 0 : found->second.playing.from + _time->steady() - found->second.start;
}

void FakeAudio::setVolume(Voice voice, double volume) {
    const auto found = _voices.find(voice);
    if (found != _voices.end()) found->second.playing.volume = volume;
}

core::Ref<MusicPlayer> FakeAudio::newMusicPlayer() {
    if (!hasMusicPlayers) return {};
    return musicPlayers.emplace_back(core::make<FakeMusicPlayer>());
}

}  // namespace platform
