#pragma once
#include "game/app/Framework.h"
#include "platform/Audio.h"

namespace game {

/// One piece of music at a time, again and again, at half of the player's loudness at most.
class NativePlayer : public Object {
public:
    /// Without one there is no music.
    void setPlayer(platform::MusicPlayer* player) { _player = player; }

    bool isPlaying() const { return _isPlaying; }
    /// It begins in silence. Nothing happens while music plays: stop that first.
    void play(std::string_view file);
    void stop();
    void setVolume(double volume);

private:
    Ref<platform::MusicPlayer> _player;
    bool _isPlaying = false;
};

}  // namespace game
