#pragma once
#include "game/app/Framework.h"

namespace game {

/// What both managers of music have in common: a volume that fades.
class MusicFader : public Object {
public:
    static constexpr double MAX_VOLUME = 0.5, FADE_DURATION = 1;  // seconds

    double volume() const { return _volume; }
    void setVolume(double volume);

protected:
    /// The fade that was under way ends where it is, and its `done` never comes.
    void fade(double volume, double seconds, Callback<> done = {});
    void cancelFade();

private:
    virtual void setPlayerVolume(double volume) = 0;

    double _volume = MAX_VOLUME;
};

}  // namespace game
