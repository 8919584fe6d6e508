#include "platform/desktop/DesktopAudio.h"

#include <SDL.h>
#include <algorithm>
#include <array>

#include "core/Log.h"

namespace platform {

namespace {

constexpr uint16_t FRAMES_AT_A_TIME = 1024;  // less would crackle on a busy machine
constexpr double SILENT_PART = 20;           // milliseconds
constexpr double LONGEST_SILENCE = 1000;     // milliseconds that are made up for after a long turn

void mixNext(void* mixer, uint8_t* bytes, int size) {
    static_cast<Mixer*>(mixer)->mix({reinterpret_cast<Frame*>(bytes), size / sizeof(Frame)});
}

}  // namespace

DesktopAudio::DesktopAudio(Time* time, Files* files, bool isHeard)
    : MixedAudio(time, files), _isHeard(isHeard) {}

void DesktopAudio::build() {
    if (_isHeard) openDevice();
    if (_device) return;
    _silentUntil = _time->steady();
    _silence = _time->every(SILENT_PART, core::on<&DesktopAudio::passSilently>(this));
}

void DesktopAudio::openDevice() {
    SDL_AudioSpec wanted{};
    wanted.freq = FRAMES_PER_SECOND;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = FRAMES_AT_A_TIME;
    wanted.callback = mixNext;
    wanted.userdata = &mixer();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (_device)
        SDL_PauseAudioDevice(_device, 0);
    else
        core::log(core::Level::INFO, "Nothing will be heard: ", SDL_GetError());
}

DesktopAudio::~DesktopAudio() {
    if (_device) SDL_CloseAudioDevice(_device);
}

void DesktopAudio::passSilently() {
    constexpr double FRAMES_PER_MILLISECOND = FRAMES_PER_SECOND / 1000.0;
    _silentUntil = std::max(_silentUntil, _time->steady() - LONGEST_SILENCE);
    std::array<Frame, FRAMES_AT_A_TIME> unheard;
    for (double left = _time->steady() - _silentUntil; left >= SILENT_PART / 2;
         left = _time->steady() - _silentUntil) {
        const size_t count = std::min(unheard.size(), static_cast<size_t>(left * FRAMES_PER_MILLISECOND));
        mixer().mix({unheard.data(), count});
        _silentUntil += static_cast<double>(count) / FRAMES_PER_MILLISECOND;
    }
}

}  // namespace platform
