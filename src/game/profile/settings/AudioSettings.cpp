/*
 * Flips the mute of music or sound in the running players, then stores the new value with the
 * player's data.
 */
#include "game/profile/settings/AudioSettings.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

void AudioSettings::switchMusic() {
    // Read once, so that both music players and the saved flag get the same value.
    const bool isMuted = !app()->mus->muted();
    app()->mus->setMuted(isMuted);
    AllPlatformMusicManager::getInstance()->setMuted(isMuted);
    appData()->setMusMuted(isMuted);
    appData()->write();
}

void AudioSettings::switchSound() {
    app()->snd->setMuted(!app()->snd->muted());
    appData()->setSndMuted(app()->snd->muted());
    appData()->write();
}

}  // namespace game
