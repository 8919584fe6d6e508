/*
 * Drives the mixer from SDL's sound device, which asks for frames as it needs them. Without a
 * device a timer has the mixer produce them by the steady clock and throws them away, so that
 * sounds still run their course.
 */
#include "platform/desktop/DesktopAudio.h"

#include <SDL.h>
#include <algorithm>
#include <array>

#include "core/Log.h"

namespace platform {

namespace {

constexpr uint16_t FRAMES_AT_A_TIME = 1024;  // less would crackle on a busy machine
constexpr double SILENT_PART = 20;           // milliseconds
constexpr double LONGEST_SILENCE = 1000;     // milliseconds: nobody misses more after a long sleep

void mixNext(void* mixer, uint8_t* bytes, int size) {
    // SDL counts in bytes, the mixer in frames.
    static_cast<Mixer*>(mixer)->mix({reinterpret_cast<Frame*>(bytes), size / sizeof(Frame)});
}

}  // namespace

DesktopAudio::DesktopAudio(Time* time, Files* files, bool isHeard)
    : MixedAudio(time, files), _isHeard(isHeard) {}

void DesktopAudio::build() {
    if (_isHeard) openDevice();
    if (_device) return;
    _lastPart = _time->steady();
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
    // SDL opens a device paused.
    if (_device)
        SDL_PauseAudioDevice(_device, 0);
    else
        core::log(core::Level::INFO, "Nothing will be heard: ", SDL_GetError());
}

DesktopAudio::~DesktopAudio() {
    // Closing ends the callbacks, and must come before the base class and its mixer go.
    if (_device) SDL_CloseAudioDevice(_device);
}

void DesktopAudio::passSilently() {
    const double now = _time->steady();
    const double passed = std::min(now - std::exchange(_lastPart, now), LONGEST_SILENCE);
    _silentFrames += passed * FRAMES_PER_MILLISECOND;
    std::array<Frame, FRAMES_AT_A_TIME> unheard;
    while (_silentFrames >= 1) {
        // Of 1500.4 frames due, 1024 and then 476 are mixed; the 0.4 waits for the next turn, so
        // rounding doesn't add up.
        const size_t count = std::min(unheard.size(), static_cast<size_t>(_silentFrames));
        mixer().mix({unheard.data(), count});
        _silentFrames -= static_cast<double>(count);
    }
}

}  // namespace platform
