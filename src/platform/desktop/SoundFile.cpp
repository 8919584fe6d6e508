#include "platform/desktop/SoundFile.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <cstring>
#include <mpg123.h>

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

namespace platform {

namespace {

constexpr int SLOWEST = 4'000, FASTEST = 200'000;  // frames per second that a sound can have

/// The file in memory, for decoders that want to read and seek in one.
class Reader {
public:
    explicit Reader(std::string_view bytes) : _bytes(bytes) {}

    size_t read(void* target, size_t size) {
        size = std::min(size, _bytes.size() - _place);
        std::memcpy(target, _bytes.data() + _place, size);
        _place += size;
        return size;
    }

    /// Gives the new place, or -1 when that isn't in the file.
    int64_t seek(int64_t distance, int origin) {
        const size_t start = origin == SEEK_CUR ? _place : origin == SEEK_END ? _bytes.size() : 0;
        const int64_t place = static_cast<int64_t>(start) + distance;
        if (place < 0 || place > static_cast<int64_t>(_bytes.size())) return -1;
        _place = static_cast<size_t>(place);
        return place;
    }

    int64_t place() const { return static_cast<int64_t>(_place); }

private:
    std::string_view _bytes;
    size_t _place = 0;
};

}  // namespace

class SoundFile::Decoder {
public:
    virtual ~Decoder() = default;

    virtual int framesPerSecond() const = 0;
    /// As many as are at hand; none at the end.
    virtual size_t read(std::span<Frame> frames) = 0;
    virtual void rewind() = 0;
};

class SoundFile::OggDecoder : public Decoder {
public:
    explicit OggDecoder(std::string_view bytes) : _reader(bytes) {
        constexpr ov_callbacks CALLS = {
            [](void* target, size_t size, size_t count, void* reader) {
                return static_cast<Reader*>(reader)->read(target, size * count) / size;
            },
            [](void* reader, ogg_int64_t distance, int origin) {
                return static_cast<Reader*>(reader)->seek(distance, origin) < 0 ? -1 : 0;
            },
            nullptr, [](void* reader) { return static_cast<long>(static_cast<Reader*>(reader)->place()); }};
        _isOpen = ov_open_callbacks(&_reader, &_file, nullptr, 0, CALLS) == 0;
    }
    ~OggDecoder() override {
        if (_isOpen) ov_clear(&_file);
    }

    int framesPerSecond() const override {
        return _isOpen ? static_cast<int>(ov_info(const_cast<OggVorbis_File*>(&_file), -1)->rate) : 0;
    }

    size_t read(std::span<Frame> frames) override {
        if (!_isOpen) return 0;
        float** samples = nullptr;
        long count = OV_HOLE;
        while (count == OV_HOLE)
            count = ov_read_float(&_file, &samples, static_cast<int>(frames.size()), nullptr);
        if (count <= 0) return 0;
        const float* const left = samples[0];
        const float* const right = samples[ov_info(&_file, -1)->channels > 1 ? 1 : 0];
        for (long i = 0; i < count; ++i) frames[i] = {left[i], right[i]};
        return static_cast<size_t>(count);
    }

    void rewind() override {
        if (_isOpen) ov_pcm_seek(&_file, 0);
    }

private:
    Reader _reader;
    OggVorbis_File _file{};
    bool _isOpen;
};

class SoundFile::Mp3Decoder : public Decoder {
public:
    explicit Mp3Decoder(std::string_view bytes) : _reader(bytes) {
        constexpr auto READ = [](void* reader, void* target, size_t size) {
            return static_cast<ssize_t>(static_cast<Reader*>(reader)->read(target, size));
        };
        constexpr auto SEEK = [](void* reader, off_t distance, int origin) {
            return static_cast<off_t>(static_cast<Reader*>(reader)->seek(distance, origin));
        };
        [[maybe_unused]] static const int isReady = mpg123_init();
        _file = mpg123_new(nullptr, nullptr);
        if (!_file) return;
        mpg123_param(_file, MPG123_ADD_FLAGS, MPG123_QUIET | MPG123_FORCE_STEREO | MPG123_FORCE_FLOAT, 0);
        mpg123_replace_reader_handle(_file, READ, SEEK, nullptr);
        if (mpg123_open_handle(_file, &_reader) == MPG123_OK)
            mpg123_getformat(_file, &_rate, nullptr, nullptr);
    }
    ~Mp3Decoder() override { mpg123_delete(_file); }

    int framesPerSecond() const override { return static_cast<int>(_rate); }

    size_t read(std::span<Frame> frames) override {
        if (_rate == 0) return 0;
        size_t size = 0;
        int result = MPG123_NEW_FORMAT;
        while (result == MPG123_NEW_FORMAT)
            result = mpg123_read(_file, reinterpret_cast<unsigned char*>(frames.data()), frames.size_bytes(),
                                 &size);
        return size / sizeof(Frame);
    }

    void rewind() override { mpg123_seek(_file, 0, SEEK_SET); }

private:
    Reader _reader;
    mpg123_handle* _file;
    long _rate = 0;
};

class SoundFile::Resampler {
public:
    explicit Resampler(int framesPerSecond)
        : _stream(SDL_NewAudioStream(AUDIO_F32SYS, 2, framesPerSecond, AUDIO_F32SYS, 2, FRAMES_PER_SECOND)) {}
    Resampler(const Resampler&) = delete;
    Resampler& operator=(const Resampler&) = delete;
    ~Resampler() { SDL_FreeAudioStream(_stream); }

    void put(std::span<const Frame> frames) {
        SDL_AudioStreamPut(_stream, frames.data(), static_cast<int>(frames.size_bytes()));
    }
    /// Nothing more will come.
    void finish() { SDL_AudioStreamFlush(_stream); }

    size_t get(std::span<Frame> frames) {
        const int size = SDL_AudioStreamGet(_stream, frames.data(), static_cast<int>(frames.size_bytes()));
        return size > 0 ? static_cast<size_t>(size) / sizeof(Frame) : 0;
    }

private:
    SDL_AudioStream* _stream;
};

SoundFile::SoundFile(Bytes bytes) : _bytes(std::move(bytes)) {
    if (_bytes.starts_with("OggS"))
        _decoder = std::make_unique<OggDecoder>(_bytes);
    else
        _decoder = std::make_unique<Mp3Decoder>(_bytes);
    const int rate = _decoder->framesPerSecond();
    if (rate < SLOWEST || rate > FASTEST)
        _decoder = nullptr;
    else if (rate != FRAMES_PER_SECOND)
        _resampler = std::make_unique<Resampler>(rate);
}

SoundFile::~SoundFile() = default;

size_t SoundFile::read(std::span<Frame> frames) {
    if (!_decoder) return 0;
    return _resampler ? resample(frames) : decode(frames);
}

size_t SoundFile::resample(std::span<Frame> frames) {
    size_t count = _resampler->get(frames);
    for (size_t size = 1; size > 0 && count < frames.size();
         count += _resampler->get(frames.subspan(count))) {
        std::array<Frame, 1024> decoded;
        size = decode(decoded);
        _resampler->put({decoded.data(), size});
        if (size < decoded.size()) _resampler->finish();
    }
    return count;
}

size_t SoundFile::decode(std::span<Frame> frames) {
    size_t count = 0;
    bool isEmpty = false;  // one without frames would begin anew for ever
    while (count < frames.size()) {
        const size_t part = _decoder->read(frames.subspan(count));
        if (part == 0 && (!_isRepeated || isEmpty)) break;
        if (part == 0) _decoder->rewind();
        isEmpty = part == 0;
        count += part;
    }
    return count;
}

}  // namespace platform
