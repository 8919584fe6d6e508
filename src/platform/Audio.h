#pragma once
#include "platform/Files.h"

namespace platform {

/// An effect. Any number of voices can play it at the same time.
class Sound : public core::Object {};

/// One piece of music at a time, read while it plays. Two players can fade across each other.
class MusicPlayer : public core::Object {
public:
    /// OGG or MP3, again and again without a seam, until it is stopped. False when there is no such file; one
    /// that turns out to be broken is silence.
    virtual bool play(Root root, const Path& path) = 0;
    virtual void stop() = 0;
    virtual void setVolume(double volume) = 0;
};

/// What the player hears, besides the music of other programs, which goes on. Volumes are from 0 to 1, and
/// changes don't click. Without a sound device everything lasts as long as if it were heard.
class Audio : public core::Object {
public:
    /// 0 is none: the effect can't be heard, because all voices are taken or it is broken.
    using Voice = int;

    /// OGG or MP3. The name is for reports.
    virtual core::Ref<Sound> newSound(std::string name, Bytes file) = 0;

    /// From a moment on, and then so many times in all. `ended` doesn't come when it is stopped.
    virtual Voice play(Sound* sound, double fromMilliseconds, int times, double volume, Callback<> ended) = 0;
    virtual void stop(Voice voice) = 0;
    virtual double position(Voice voice) const = 0;  // milliseconds, counted on through all times
    virtual void setVolume(Voice voice, double volume) = 0;

    virtual core::Ref<MusicPlayer> newMusicPlayer() = 0;  // nothing where the device has none
};

}  // namespace platform
