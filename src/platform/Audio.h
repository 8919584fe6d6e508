#pragma once
#include "platform/Files.h"

namespace platform {

/// A decoded effect, shared by all that play it.
class Sound : public core::Object {
public:
    virtual double milliseconds() const = 0;
};

/// One piece of music at a time, read while it plays. Two players can fade across each other.
class MusicPlayer : public core::Object {
public:
    /// OGG or MP3. False when the file can't be played.
    virtual bool load(Root root, const Path& path) = 0;
    virtual void play(int repeats) = 0;  // -1 without end
    virtual void stop() = 0;
    virtual void pause() = 0;
    virtual void resume() = 0;
    virtual void setVolume(double volume) = 0;
};

class Audio : public core::Object {
public:
    /// 0 is none: the effect can't be heard, because all voices are taken or there is no sound.
    using Voice = int;

    virtual core::Ref<Sound> decode(std::string_view bytes) = 0;  // OGG or MP3; nothing when broken

    /// From a moment on, so many times. `ended` doesn't come when it is stopped.
    virtual Voice play(Sound* sound, double fromMilliseconds, int repeats, double volume,
                       Callback<> ended) = 0;
    virtual void stop(Voice voice) = 0;
    virtual double position(Voice voice) const = 0;  // milliseconds
    virtual void setVolume(Voice voice, double volume) = 0;

    virtual core::Ref<MusicPlayer> newMusicPlayer() = 0;  // nothing where the device has none
};

}  // namespace platform
