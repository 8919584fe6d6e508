#include "game/kit/device/DeactivationManager.h"

#include "engine/Display.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/AllPlatformNativePlayer.h"
#include "game/kit/sound/AlternativeDroidAudioIntruder.h"

namespace game {

namespace {

constexpr double UNTIL_MUSIC = 0.8;  // seconds that the device's player needs to wake up

}  // namespace

bool DeactivationManager::deactivate() {
    if (_isAdShowing || _isDeactivated) return false;
    _shouldBeMusic = !_music->muted();
    _shouldBeSound = !_sounds->muted();
    muteAll();
    global<Display>()->stop();
    return _isDeactivated = true;
}

void DeactivationManager::muteAll() {
    _music->setMuted(true);
    _sounds->onDeActivate();
    AllPlatformMusicManager::getInstance()->setMuted(true);
    // Fades stand still while the game is away.
    AllPlatformNativePlayer::stopMusic();
    AlternativeDroidAudioIntruder::stopMusic();
}

void DeactivationManager::activate() {
    if (!canChangeActivateState()) return;
    if (_shouldBeMusic) resumeMusic();
    if (_shouldBeSound)
        _sounds->onActivate();
    else
        _sounds->comeBack();
    global<Display>()->start();
    _isDeactivated = false;
}

void DeactivationManager::resumeMusic() {
    AllPlatformMusicManager::getInstance()->setMuted(false);
    if (AlternativeDroidAudioIntruder::isMusicAvailable())
        _music->replayCurrentMusicIn(UNTIL_MUSIC);
    else
        _music->setMuted(false);
}

void DeactivationManager::deactivateByAds() {
    deactivate();
    _isAdShowing = true;
}

void DeactivationManager::activateByAds() {
    _isAdShowing = false;
    activate();
    advertEnded.dispatch();
}

}  // namespace game
