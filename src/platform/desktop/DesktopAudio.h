#pragma once
#include "platform/desktop/MixedAudio.h"

namespace platform {

/// Heard through the machine's sound device. `SDL_AUDIODRIVER=disk` writes it into the file "sdlaudio.raw".
class DesktopAudio : public MixedAudio {
public:
    /// When it isn't to be heard, or can't be, it goes by the clock.
    DesktopAudio(Time* time, Files* files, bool isHeard);

protected:
    void build() override;
    ~DesktopAudio() override;

private:
    void openDevice();
    void passSilently();

    bool _isHeard;
    unsigned _device = 0;
    Job _silence;
    double _lastPart = 0;      // by the steady clock
    double _silentFrames = 0;  // that are still to pass
};

}  // namespace platform
