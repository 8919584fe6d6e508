/*
 * Plays effects and music through one mixer. An effect becomes a Channel that both the mixer and
 * _voices hold: the mixer moves it on, while the code here steers it and asks how far it is. A
 * timer looks for channels that are over and tells their callers. Music goes another way: its
 * player reads the file in the background, then adds a channel that doesn't count as a voice.
 */
#include "platform/desktop/MixedAudio.h"

#include "core/Context.h"
#include "core/Log.h"
#include "platform/desktop/Effect.h"

namespace platform {

namespace {

constexpr double BETWEEN_LOOKS = 10;  // milliseconds

class MixedSound : public Sound {
public:
    explicit MixedSound(std::shared_ptr<Effect> effect) : effect(std::move(effect)) {}

    const std::shared_ptr<Effect> effect;  // nothing when it is broken
};

class Music : public SoundSource {
public:
    explicit Music(Bytes bytes) : _file(std::move(bytes)) { _file.setRepeated(true); }

    size_t read(std::span<Frame> frames) override { return _file.read(frames); }

private:
    SoundFile _file;
};

/// Reads the file beside the game and begins when it is there.
class MixedMusicPlayer : public MusicPlayer {
public:
    MixedMusicPlayer(MixedAudio* audio, Files* files) : _audio(audio), _files(files) {}

    // True means only that the file is there; when reading it fails later, start() gets nothing
    // and stays silent.
    bool play(Root root, const Path& path) override {
        stop();
        const auto stat = _files->stat(root, path);
        if (!stat || stat->isFolder) {
            core::log(core::Level::WARNING, "The music ", path.text(), " is missing");
            return false;
        }
        // Both closures share this box: the background fills it, and start() empties it.
        const auto music = std::make_shared<std::unique_ptr<Music>>();
        _reading = core::global<Time>()->inBackground(
            [files = _files, root, path, music] {
                if (auto bytes = files->read(root, path)) *music = std::make_unique<Music>(std::move(*bytes));
            },
            core::on(this, [this, music] { start(std::move(*music)); }));
        return true;
    }

    void stop() override {
        _reading.cancel();
        if (const auto channel = std::exchange(_channel, nullptr)) channel->stop();
    }

    void setVolume(double volume) override {
        // Kept for a channel that isn't there yet, as while the file is being read.
        _volume = volume;
        if (_channel) _channel->setVolume(volume);
    }

protected:
    ~MixedMusicPlayer() override { MixedMusicPlayer::stop(); }

private:
    void start(std::unique_ptr<Music> music) {
        if (!music) return;
        _channel = std::make_shared<Channel>(std::move(music), _volume);
        _audio->mixer().add(_channel);
    }

    core::Ref<MixedAudio> _audio;
    core::Ref<Files> _files;
    Job _reading;
    std::shared_ptr<Channel> _channel;
    double _volume = 1;
};

}  // namespace

core::Ref<Sound> MixedAudio::newSound(std::string name, Bytes bytes) {
    auto file = std::make_unique<SoundFile>(std::move(bytes));
    if (file->isReadable()) return core::make<MixedSound>(std::make_shared<Effect>(std::move(file)));
    core::log(core::Level::WARNING, "The sound ", name, " is missing or broken");
    return core::make<MixedSound>(nullptr);
}

Audio::Voice MixedAudio::play(Sound* sound, double fromMilliseconds, int times, double volume,
                              Callback<> ended) {
    // Only sounds from newSound() may come here, as the cast checks nothing.
    const auto* mixed = static_cast<MixedSound*>(sound);
    // 0 stands for no voice, and `ended` isn't called then; real numbers begin at 1.
    if (_voices.size() == VOICES || !mixed->effect) return 0;
    const auto from = static_cast<size_t>(std::max(0.0, fromMilliseconds) * FRAMES_PER_MILLISECOND);
    const auto channel =
        std::make_shared<Channel>(std::make_unique<EffectSource>(mixed->effect, from, times), volume,
                                  from > 0 ? Channel::Start::SOFT : Channel::Start::HARD);
    _mixer.add(channel);
    // Has to come before the insertion: the first voice starts the timer, and lookForEnds()
    // cancels it after the last.
    if (_voices.empty()) _look = _time->every(BETWEEN_LOOKS, core::on<&MixedAudio::lookForEnds>(this));
    _voices[++_lastVoice] = {channel, std::max(0.0, fromMilliseconds), std::move(ended)};
    return _lastVoice;
}

// The voice is free at once and `ended` is dropped, while the mixer keeps its own hold on the
// channel until it has faded.
void MixedAudio::stop(Voice voice) {
    if (const auto playing = _voices.extract(voice)) playing.mapped().channel->stop();
}

// Runs on over repeats: an effect of 300 ms that began at 100 ms and has been heard for 500 ms is
// at 600.
double MixedAudio::position(Voice voice) const {
    const auto found = _voices.find(voice);
    if (found == _voices.end()) return 0;
    const auto& [channel, from, ended] = found->second;
    return from + static_cast<double>(channel->framesHeard()) / FRAMES_PER_MILLISECOND;
}

void MixedAudio::setVolume(Voice voice, double volume) {
    const auto found = _voices.find(voice);
    if (found != _voices.end()) found->second.channel->setVolume(volume);
}

void MixedAudio::lookForEnds() {
    // Whoever is told of an end may start or stop others.
    std::vector<Voice> over;
    for (const auto& [voice, playing] : _voices)
        if (playing.channel->isOver()) over.push_back(voice);
    // Each is looked up again by number, since an earlier callback may have stopped it. It leaves
    // the map before its own callback runs, so its place is already free for a new voice.
    for (const Voice voice : over)
        if (const auto playing = _voices.extract(voice)) playing.mapped().ended();
    if (_voices.empty()) _look.cancel();
}

core::Ref<MusicPlayer> MixedAudio::newMusicPlayer() { return core::make<MixedMusicPlayer>(this, _files); }

}  // namespace platform
