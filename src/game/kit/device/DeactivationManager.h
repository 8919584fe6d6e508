#pragma once
#include "game/kit/sound/MusicManager.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

/// Stops sound, music and pictures while the game is away or an advert runs. While an advert is showing, only
/// its end resumes the game.
class DeactivationManager : public Object {
public:
    DeactivationManager(SoundManager* sounds, MusicManager* music) : _sounds(sounds), _music(music) {}

    /// False when nothing happened: it stands still already, or an advert is showing.
    bool deactivate();
    void activate();

    void deactivateByAds();
    void activateByAds();
    EventSender<> advertEnded{this};

    /// It stands still, and not for an advert.
    bool canChangeActivateState() const { return _isDeactivated && !_isAdShowing; }

    /// Whether music plays again on resuming.
    bool shouldBeMusic() const { return _shouldBeMusic; }
    void setShouldBeMusic(bool shouldBe) { _shouldBeMusic = shouldBe; }

private:
    void muteAll();
    void resumeMusic();

    Ref<SoundManager> _sounds;
    Ref<MusicManager> _music;
    bool _shouldBeMusic = true, _shouldBeSound = true;
    bool _isAdShowing = false, _isDeactivated = false;
};

}  // namespace game
